using Tarvo.LocalServer;
using Tarvo.LocalServer.Economy;
using Tarvo.LocalServer.Tables;
using Tarvo.Protocol;
using Tarvo.Rules;
using static Tarvo.Protocol.Names.ServerZoneCmds;

namespace Tarvo.Tests.LocalServer;

/// <summary>
/// People play, walk out, lose their connections and come back, until the server ends in the middle of it. What their profiles
/// say then must follow from the chips that they have paid and got.
/// </summary>
public sealed class ProfileNumbersTests
{
    const int Bet = 100, Pot = 500;

    [Theory]
    [InlineData(GAME_TYPES.SOLO)]
    [InlineData(GAME_TYPES.PAIRED)]
    public void Profiles_agree_with_the_chips_that_went_in_and_out(GAME_TYPES game)
    {
        using var folder = new TempFolder();
        var options = new ServerOptions { DataFile = folder.File("server.db") };
        var random = new Random(1);
        List<Person> people;
        using (var world = new ServerWorld(options: options))
        {
            var luckySeat = 1;
            world.Server.Get<GameTables>().Dealer = new CardSteps.StackedDeck(() => luckySeat, trumpBonus: 13);
            people = [.. new[] { "ada", "eve", "can" }.Select(name => new Person(name, world.SignIn(name)))];
            for (var step = 0; step < 8000; step++)
            {
                if (step % 1000 == 0) luckySeat = random.Next(4) + 1;
                foreach (var person in people) person.Act(world, game, random.Next(3000));
                world.Step(0.5);
                people.ForEach(person => person.NoteChips());
            }
            foreach (var person in people) person.ForgetOpenGame(world.Server.Get<Stakes>().Open);
        }

        using var later = new ServerWorld(options: options);
        var reader = later.SignIn("ece");
        Assert.All(people, person => Assert.Equal(person.Book, Shown(reader, person.Player.Id)));
        Assert.Contains(people, person => person.Book.Won > 0);
    }

    static (int Played, int Won, int Pots, string Latest) Shown(Visitor reader, int id)
    {
        var profile = reader.Ask(GET_USER_PROFILE, new SFSObject().PutInt("dbId", id), SET_USER_PROFILE);
        return (profile.Int("totalPlayed"), profile.Int("victory"), profile.Int("totalJackpot"),
            Letters(profile.Bools("lastGames")));
    }

    static string Letters(IEnumerable<bool> results) => string.Concat(results.Select(isWon => isWon ? 'W' : 'L'));

    sealed class Person(string name, Visitor visitor)
    {
        readonly List<bool> results = [];
        Visitor? visitor = visitor;
        long chips = visitor.Player.Profile.Chips;
        int pots;

        public Player Player { get; } = visitor.Player;

        public (int Played, int Won, int Pots, string Latest) Book =>
            (results.Count, results.Count(isWon => isWon), pots, Letters(results.TakeLast(10)));

        public void Act(ServerWorld world, GAME_TYPES game, int whim)
        {
            if (visitor == null)
            {
                if (whim < 45) visitor = world.SignIn(name);
            }
            else if (Player.Room == null) visitor.SitDown($"public_{(int)game}_{Bet}");
            else if (whim == 0) visitor.Ask(CUSTOM_LEAVE_ROOM, new SFSObject().PutBool("isPlaying", true));
            else if (whim == 1)
            {
                visitor.Quit();
                visitor = null;
            }
            else visitor.AnswerOffer();
            NoteChips();
        }

        /// <summary>A bet is a game, which is lost until a prize comes. The prize may come with a pot, or a pot alone.</summary>
        public void NoteChips()
        {
            var change = Player.Profile.Chips - chips;
            chips += change;
            if (change == -Bet) results.Add(false);
            if (change <= 0) return;
            var hasWon = change is not (Pot or Pot / 2);
            if (!hasWon || change > 4 * Bet) pots++;
            if (hasWon) results[^1] = true;
        }

        /// <summary>The stake of a game that the server's end cuts short comes back.</summary>
        public void ForgetOpenGame(IEnumerable<Stake> open)
        {
            if (open.Any(stake => stake.PlayerId == Player.Id)) results.RemoveAt(results.Count - 1);
        }
    }
}
