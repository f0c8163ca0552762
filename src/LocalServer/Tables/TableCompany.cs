namespace Tarvo.LocalServer.Tables;

/// <summary>Computer players as company at a table: now and then they answer a greeting, send an emoji or a gift, or look on.</summary>
sealed class TableCompany : Feature
{
    const double AnswerChance = 0.8, EmojiChance = 0.25, GiftChance = 0.08, SpectatorChance = 0.07;
    const double SecondsBetweenAnswers = 90;

    static readonly string[] emojis = ["smile", "wink", "cool", "think", "tea", "thumbs_up", "clap", "surprised"];
    static readonly string[] thanks = ["sticker_thanks", "love", "thumbs_up"];

    protected internal override void Start()
    {
        if (!Server.Options.HasTableCompany) return;
        Server.Get<GameTables>().Opened += Accompany;
        Server.Get<Gifts>().Given += OnGiven;
    }

    static List<Player> Computers(Table table) => [.. table.Players.OfType<Player>().Where(player => player.IsComputer)];

    void Accompany(Table table)
    {
        var quietUntil = 0.0;
        table.Room.Said += (speaker, text) =>
        {
            var phrases = Phrases.Of(speaker.Language);
            if (speaker.IsComputer || Clock.Now < quietUntil || !phrases.IsGreeting(text) || Random.NextDouble() > AnswerChance) return;
            if (Computers(table) is not [_, ..] computers) return;
            quietUntil = Clock.Now + SecondsBetweenAnswers;
            Soon(Random.Pick(computers), computer => table.Room.Say(computer, Random.Pick(phrases.Table)));
        };
        // They came for one game, and want no seat in the next.
        table.GameFinished += _ =>
        {
            foreach (var spectator in table.Room.Players.Where(player => player.IsComputer).Except(Computers(table)).ToList())
                table.Room.Exit(spectator);
        };
        PlanWhim(table);
    }

    void OnGiven(Player giver, IReadOnlyList<Player> receivers)
    {
        if (!giver.IsComputer && receivers.FirstOrDefault(player => player.IsComputer) is { } receiver && Random.Next(2) == 0)
            Soon(receiver, computer => Emojis.Show(computer, Random.Pick(thanks)));
    }

    /// <summary>After the time that a person would need, unless they have left by then.</summary>
    void Soon(Player computer, Action<Player> action)
    {
        var room = computer.Room;
        Clock.After(2 + 2 * Random.NextDouble(), () =>
        {
            if (computer.Room == room) action(computer);
        });
    }

    void PlanWhim(Table table) => Clock.After(Random.Next(40, 90), () =>
    {
        if (Server.Room(table.Room.Id) == null) return;
        if (table.IsPlaying && Computers(table) is [_, ..] computers) ActOnWhim(table, Random.Pick(computers));
        PlanWhim(table);
    });

    void ActOnWhim(Table table, Player computer)
    {
        var roll = Random.NextDouble();
        if (roll < EmojiChance) Emojis.Show(computer, Random.Pick(emojis));
        else if (roll < EmojiChance + GiftChance) Server.Get<Gifts>().Treat(computer, Random.Pick([.. table.Players.OfType<Player>()]));
        else if (roll < EmojiChance + GiftChance + SpectatorChance && table.Group.Kind == ROOM_TYPE.PUBLIC
            && table.Room.Players.All(table.Players.Contains)) table.Enter(Server.Players.Company(1)[0]);
    }
}
