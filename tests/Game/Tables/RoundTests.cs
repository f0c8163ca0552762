using Tarvo.Game.Lobby;
using Tarvo.Game.Platform;
using Tarvo.Game.Server.Connection;
using Tarvo.Game.Server.Requests;
using Tarvo.Game.Server.Rooms;
using Tarvo.Game.Shell;
using Tarvo.Game.SignIn;
using Tarvo.Game.Tables.Messages;
using Tarvo.Rules;
using Batak = Tarvo.Game.Tables.Messages.Batak;
using Okey = Tarvo.Game.Tables.Messages.Okey;

namespace Tarvo.Tests.Game.Tables;

/// <summary>Two clients at one table of the local server; the computer has the other seats.</summary>
public sealed class RoundTests : WorldTest
{
    readonly List<Guest> guests;

    public RoundTests() : base(new(players: 2)) => guests = [.. world.Players.Select(player => new Guest(player))];

    [Theory]
    [InlineData(GAME_TYPES.SOLO)]
    [InlineData(GAME_TYPES.SPADES)]
    [InlineData(GAME_TYPES.OKEY_CLASSIC)]
    [InlineData(GAME_TYPES.OKEY_101)]
    public void Two_players_play_a_round_and_one_of_them_is_lost_and_comes_back_in_the_middle(GAME_TYPES game)
    {
        foreach (var guest in guests)
        {
            guest.Player.SignIn();
            guest.SitDown(game);
            world.Until(() => guest.Player.IsAtTable);
        }
        world.Until(() => guests[0].Moves >= 3, most: 300);
        world.Wait(0.5); // until the last move was told
        var cards = guests[0].Hand.Order().ToList();

        world.Network.Links[0].Drop();
        world.Until(() => !guests[0].Player.IsSignedIn);
        guests[0].Player.Do(() => LoginHelper.Instance.Reconnect());
        world.Until(() => guests[0].Player.IsSignedIn);
        guests[0].Return();
        world.Until(() => guests[0].Player.IsAtTable);

        world.Until(() => guests[0].State != null);
        Assert.Equal(cards, guests[0].State.OwnCards.Order());
        world.Until(() => guests.All(guest => guest.Result != null), most: 3000);
        Assert.Equal(guests[0].Result.Scores.Select(Score), guests[1].Result.Scores.Select(Score));

        static string Score(PlayerScore score) => $"{score.PlayerId} {score.TotalScore}";
    }

    /// <summary>Makes the first move that each offer allows, as the table's screen would send it.</summary>
    sealed class Guest
    {
        public Guest(TestPlayer player)
        {
            Player = player;
            player.Do(() =>
            {
                TableChannels.OnDealCards.AddListener(deal => Hand = [.. deal.Cards]);
                Batak.BatakChannels.OnSelectBidBlindNill.AddListener(choice => Hand = [.. choice.Cards ?? [.. Hand]]);
                TableChannels.OnSyncGameState.AddListener(state => Hand = [.. (State = state).OwnCards ?? []]);
                TableChannels.OnPlayCard.AddListener(play => Hand.Remove(play.CardId));
                TableChannels.OnAvailableMoves.AddListener(Move);
                TableChannels.OnFinishRound.AddListener(result => Result = result);
                Okey.OkeyChannels.OnTakeCardFromDeck.AddListener(take =>
                {
                    if (take.CurrentPlayerId == Seat) Hand.Add(take.TakeCardId);
                });
            });
        }

        public TestPlayer Player { get; }
        public List<int> Hand { get; private set; } = [];
        public int Moves { get; private set; }
        public BaseOfSyncGameStateViewModel? State { get; private set; }
        public IGameResult? Result { get; private set; }

        static int Seat => new UserParser(ConnectionManager.GameUser).PlayerId;

        public void SitDown(GAME_TYPES game) => Player.Do(() =>
        {
            if (game.Family() == MAIN_GAME_TYPES.OKEY) Okey.OkeyChannels.UseModels();
            else Batak.BatakChannels.UseModels();
            new QuickPlayRequest($"public_{(int)game}_100", JoinPath.quick_play_from_room).Send();
        });

        public void Return() => Player.Do(() => new ReconnectGameRequest(GameManager.Account.IncompleteRoomId).Send());

        void Move(BaseOfAvailableMovesViewModel offer)
        {
            if (offer.CurrentPlayerId != Seat) return;
            BaseRequestByGameStatus? move = offer switch
            {
                Batak.AvailableMovesViewModel { CanSelectBid: true } batak => new Batak.SelectBidRequest(batak.AvailableBids[0]),
                Batak.AvailableMovesViewModel { CanSelectBidBlindNil: true } => new Batak.SelectBidBlindNilRequest(false),
                Batak.AvailableMovesViewModel { CanPlayCard: true } batak => new PlayCardRequest(batak.Cards[0]),
                Okey.AvailableMovesViewModel { CanTakeCard: true } => new Okey.TakeCardFromDeckRequest(),
                Okey.AvailableMovesViewModel { CanPlayCard: true } => new PlayCardRequest(Hand[^1]),
                _ => null,
            };
            if (move == null) return;
            Moves++;
            move.MovementIndex = offer.MovementIndex;
            move.Send();
        }
    }
}
