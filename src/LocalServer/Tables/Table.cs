using System.Diagnostics.CodeAnalysis;
using Tarvo.Rules.Batak;
using Tarvo.Rules.Okey;

namespace Tarvo.LocalServer.Tables;

/// <summary>
/// One table and who sits there. It calls computer players to its free seats, takes the bets, plays one game after the
/// other, and keeps the seat of somebody whose connection broke.
/// </summary>
public sealed partial class Table
{
    /// <summary>So distracted, the Okey players leave somebody who plays soundly but makes mistakes a quarter of the games.</summary>
    const double Distraction = 0.3;

    readonly GameServer server;
    readonly TableGroup group;
    readonly TableRules rules;
    readonly Seat[] seats;

    readonly List<Stake> stakes = [];

    /// <summary>Chips in the pot of the next game, or of the one that runs.</summary>
    int pot;

    /// <summary>The game that runs, or whose result is shown until the next one is prepared.</summary>
    Match? match;
    Plan? next;

    /// <summary>When the next game begins by itself, as the players were told.</summary>
    double startsAt;

    internal Table(GameServer server, TableGroup group, TableRules rules, Player? creator)
    {
        (this.server, this.group, this.rules, Creator, pot) = (server, group, rules, creator, group.Pot);
        Room = server.Open($"table {group.Id}", group.Id, maxPlayers: 20);
        Room.StaysOpen = true;
        Room.Leaving += OnLeaving;
        Room.Left += OnLeft;
        Room.Set(
        [
            .. group.RoomVariables(rules),
            new(RoomVariableNames.CREATOR_ID, creator?.Id ?? -1),
            new(RoomVariableNames.INITIAL_COUNTDOWN, Pace.Ms(Pace.StartCountdown)),
            new(RoomVariableNames.IS_PLAYING, false),
            new(RoomVariableNames.CHALLENGE_AVAILABLE, !IsKnockout),
        ]);
        seats = [.. Enumerable.Range(1, GameUtils.PlayerCountByGame(Game)).Select(number => new Seat(number, Room))];
    }

    /// <summary>Raised when nobody else can come to play: people have taken all seats, or the game begins.</summary>
    public event Action? Filled;

    /// <summary>Raised when a game has ended and the bets are paid out.</summary>
    public event Action<GameResult>? GameFinished;

    /// <summary>Raised when somebody has lost the seat in a running game.</summary>
    public event Action<Player>? GameGivenUp;

    public Room Room { get; }
    public GAME_TYPES Game => group.Game;
    public int Bet => group.Bet;
    public int TeamCup => group.TeamCup;

    /// <summary>One game of a tournament. Nobody pays for it, and nobody stays for another.</summary>
    public bool IsKnockout => group.Kind == ROOM_TYPE.KNOCKOUT;

    /// <summary>The creator of a private table, who says when its game starts.</summary>
    public Player? Creator { get; }

    /// <summary>The players by seat; none where nobody sits.</summary>
    public IEnumerable<Player?> Players => seats.Select(seat => seat.Player);

    [MemberNotNullWhen(true, nameof(match))]
    public bool IsPlaying => match is { IsOver: false };

    internal TableGroup Group => group;
    internal TableRules Rules => rules;
    internal TableGame? Referee => IsPlaying ? match.Game : null;

    /// <summary>From the deal until trump is chosen nobody may tell the others about a hand.</summary>
    internal bool IsSilent => Referee is BatakBase { HasTrump: false };

    /// <summary>
    /// While several people play here, none of them may write to many at once. Whom they play with can't get their letters either.
    /// </summary>
    internal bool LocksChats => IsPlaying && HasSeveralPeople;

    /// <summary>Whether somebody who comes now plays in the next game. Computer players make room.</summary>
    internal bool HasPlace => IsGathering && seats.Any(seat => !seat.HasHuman);

    /// <summary>Ends it in the middle of a game, if one is running, and returns its stakes.</summary>
    internal void Close()
    {
        match?.Stop();
        Stakes.GiveBack(stakes);
        Cancel();
        Room.Leaving -= OnLeaving;
        Room.Left -= OnLeft;
        Room.Close();
        foreach (var seat in seats) seat.Give(null); // nobody is awaited any more
    }

    internal void Play(Player player, string command, SFSObject parameters)
    {
        if (SeatOf(player) is { } seat) match?.Play(seat, command, parameters);
    }

    internal void PutGift(int[] seatNumbers, int giftId)
    {
        foreach (var number in seatNumbers) seats[number - 1].Gift = giftId;
    }

    /// <summary>The creator of a private table starts the game when all seats are taken.</summary>
    internal void Start(Player player)
    {
        if (player == Creator && next == null && !IsPlaying) CountDown();
    }

    /// <summary>Neither a game is played nor the result of the last one shown.</summary>
    bool IsGathering => match == null;
    bool IsPaired => GameUtils.IsGamePaired(Game);

    bool HasSeveralPeople => seats.Count(seat => seat.HasHuman) > 1;

    bool StartsByItself => Creator is null or { IsComputer: true };

    Stakes Stakes => server.Get<Stakes>();

    TableGame NewGame()
    {
        var tables = server.Get<GameTables>();
        var agreed = pot > 0 ? rules : rules with { PotTrickCount = new TableRules().PotTrickCount };
        var game = TableGames.Create(group.Game, agreed, server.Random, tables.Dealer, tables.TileDealer);
        // Stronger than those of an offline game.
        if (game is BatakBase batak and (SoloGame or BiddingGame)) batak.Computer = new TableAI(batak);
        if (game is PairedGame paired) paired.Computer = new PairedTableAI(paired);
        if (game is OkeyTable okey) okey.Distraction = Distraction;
        return game;
    }

    void HidePlayers(bool isHidden) => Room.Set(new SFSVariable(RoomVariableNames.BLURRED_ON_MATCHING, isHidden));

    void CountDown()
    {
        TellStart(Pace.StartCountdown);
        Then(Pace.StartCountdown, Begin);
    }

    void TellStart(double seconds)
    {
        startsAt = server.Clock.Now + seconds;
        Room.Send(START_GAME, TimeToStart());
    }

    /// <summary>For somebody who comes after the others were told.</summary>
    void TellStart(Player player)
    {
        if (StartsByItself || (IsGathering && next != null)) player.Send(START_GAME, TimeToStart(), Room);
    }

    SFSObject TimeToStart() =>
        new SFSObject().PutInt("timeLeft", Pace.Ms(startsAt - server.Clock.Now)).PutLong("sendTime", server.Clock.EpochMs);

    void Begin()
    {
        next = null;
        // Players who are away, or were when the last game ended, haven't seen that another one begins. They pay nothing for it.
        foreach (var player in Absent) GiveUp(player);
        foreach (var seat in seats.Where(seat => seat.MissedTurns > 0)) SendOut(seat.Player!, TIMES_OVER_IN_GAME_ROOM);
        foreach (var player in Players.OfType<Player>().Where(player => player.Profile.Chips < group.Bet).ToList())
            SendOut(player, NOT_ENOUGH_COIN);
        if (HasFreeSeat) return; // the table fills again, or is closed

        stakes.Clear();
        passers.Clear();
        foreach (var player in Players.OfType<Player>())
        {
            player.Pay(group.Bet);
            stakes.Add(Stakes.Note(player, group.Bet));
        }
        TellPlaying(true);
        match = new Match(server, Room, seats, NewGame()) { Verdict = IsKnockout ? server.Get<Knockout>().Verdict : null };
        match.TurnMissed += OnTurnMissed;
        match.Finished += Finish;
        match.Start();
        Filled?.Invoke();
    }

    void Finish(SFSObject result, IReadOnlyList<Player> winners, IReadOnlyList<Player> potWinners)
    {
        HidePlayers(false); // they have just played together
        if (winners.Count > 0) TellPrize(winners.Count);
        Room.Send(FINISH_GAME, result);
        foreach (var seat in seats) seat.Gift = 0; // what comes from now on stays for the next game
        Stakes.Close(stakes);
        TellPlaying(false);
        foreach (var winner in winners) winner.Earn(group.PrizeOf(winners.Count));
        foreach (var winner in potWinners) winner.Earn(group.PotShare);
        GameFinished?.Invoke(new(this, winners, potWinners));

        foreach (var player in Absent)
            if (!TryKeepSeat(player)) Vacate(player);
        if (CloseWhenLeft()) return;
        Then(Pace.BetweenGames, PrepareNextGame);
        if (StartsByItself && !IsKnockout) TellStart(Pace.BetweenGames + Pace.StartCountdown);
    }

    void TellPlaying(bool isPlaying) => Room.Set(
        new(RoomVariableNames.IS_PLAYING, isPlaying), new(RoomVariableNames.LOCKS_CHATS, isPlaying && HasSeveralPeople));

    /// <summary>The server adds chips only where one person sits: several could arrange who wins them.</summary>
    void UpdatePot()
    {
        var now = HasSeveralPeople ? 0 : group.Pot;
        if (now != pot) Room.Set(new SFSVariable(RoomVariableNames.POT_REWARD, (double)(pot = now)));
    }

    void TellPrize(int winners) => Room.Set(new SFSVariable(RoomVariableNames.ROOM_REWARD, group.PrizeOf(winners)));

    void PrepareNextGame()
    {
        // Where a game begins by itself, it does so in time for those who are here.
        if (StartsByItself && !IsDeserted) Absent.ForEach(Vacate);
        if (CloseWhenLeft()) return;
        if (IsKnockout)
        {
            SendAllOut();
            return;
        }
        match = null;
        if (SendOutAfterCreator()) return;
        TellPrize(group.SideSize);
        Room.Send(PREPARE_GAME_ROOM);
        SeatSpectators();
        Fill();
    }

    void Then(double seconds, Action action)
    {
        next?.Cancel();
        next = server.Clock.After(seconds, action);
    }

    void Cancel()
    {
        next?.Cancel();
        next = null;
    }
}

/// <param name="Winners">Those who were there to the end.</param>
public sealed record GameResult(Table Table, IReadOnlyList<Player> Winners, IReadOnlyList<Player> PotWinners)
{
    /// <summary>Chips that the game has brought a player, without the own bet.</summary>
    public long GainOf(Player player) => (Winners.Contains(player) ? Table.Group.PrizeOf(Winners.Count) - Table.Bet : 0)
        + (PotWinners.Contains(player) ? Table.Group.PotShare : 0);
}
