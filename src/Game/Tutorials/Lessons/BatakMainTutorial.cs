using Tarvo.Game.Tables.Batak;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Messages.Batak;
using Tarvo.Game.Tutorials.Dialogues;
using static Tarvo.Game.Tutorials.Lessons.Notation;
using static Tarvo.Game.Tutorials.TUTORIAL_GIRL_PLACING;

namespace Tarvo.Game.Tutorials.Lessons;

/// <summary>What Batak scripts are made of. Cards are written in the order of play: the lesson knows whose they are.</summary>
public abstract partial class BatakMainTutorial : GameTutorial
{
    /// <summary>The width of a bubble that fits between a full trick and the edge.</summary>
    const float BesideTrick = 270;

    /// <summary>The corners by which a card is seen in the own hand and in the partner's.</summary>
    static readonly Vector2 upperCorner = new(-1, 2), lowerCorner = new(-1, -2);

    static readonly Dialogue
        besideHand = StageAt(BOTTOM_RIGHT, 0.56f, 270, -60, 282),
        abovePopover = StageAt(TOP_RIGHT, 0.56f, 200, 190, 260);

    int seatToPlay, announcedSeat;

    protected static BatakGame BatakMainGame => (BatakGame)Game;
    protected static BatakInspectorElements BatakInspectorElements => BatakMainGame.BatakInspectorElements;

    /// <summary>Whether the seats that the player plays for get a "turnstart" as the others do.</summary>
    protected virtual bool AnnouncesOwnTurns => true;

    protected override Dialogue Stage => besideHand;

    protected override IEnumerable<UIRect> TableInSight =>
    [
        .. Game.CardsInUse.Values.Select(card => card.Rect),
        .. Game.Players.Select(seat => seat.Rect),
        .. Popovers.Select(popover => popover.Sheet),
        BatakInspectorElements.TurnHint.Rect,
        BatakInspectorElements.TrumpBadge.Rect,
    ];

    protected static Subject Cards(string cards) => () => CardIds(cards).Select(ViewOf);

    protected virtual bool IsPlayedByUser(int playerId) => playerId == Me;

    protected override void SetSequences()
    {
        base.SetSequences();
        (seatToPlay, announcedSeat) = (Me, 0);
        Command(TableChannels.OnStartNewRound, new StartNewRoundViewModel { StarterPlayerId = Me });
    }

    protected override void TurnStart(int playerId) => base.TurnStart(announcedSeat = playerId);

    protected void Deal(string hand) => Command(TableChannels.OnDealCards, new() { Cards = CardIds(hand) }, after: 1.5);

    protected void OpenHand(int playerId, string hand) =>
        Command(BatakChannels.OnOpenHand, new() { PlayerId = playerId, Cards = CardIds(hand) });

    /// <summary>Each card by the seat whose turn it is. Its turn is announced first, unless the script has done that.</summary>
    protected void Play(string cards)
    {
        foreach (var card in CardIds(cards))
        {
            var (seat, isUsers) = (seatToPlay, IsPlayedByUser(seatToPlay));
            if (seat != announcedSeat && (!isUsers || AnnouncesOwnTurns)) TurnStart(seat);
            if (isUsers) UserShouldPlayCard(seat, card);
            else PlayCard(seat, card);
        }
    }

    /// <summary>Explains the cards that lie on the table.</summary>
    protected void ExplainTrick(int text) =>
        Explain(text, () => Game.GroundCards!.Items.Select(card => card.Rect), width: BesideTrick, before: 0.5);

    /// <summary>A trick, or what is left of it.</summary>
    protected void Trick(string cards, int winner)
    {
        Play(cards);
        FinishTurn(winner);
    }

    protected void UserShouldPlayCard(int userId, int cardId)
    {
        var (side, corner) = userId == Me ? (HandPosition.TOP, upperCorner) : (HandPosition.BOTTOM, lowerCorner);
        Do(() => DialogueController.SetHand(ViewOf(cardId), side, corner));
        Offer(new() { CurrentPlayerId = userId, Cards = [cardId] });
        Close();
        PlayCard(userId, cardId);
    }

    protected void FirstSpade(double after) => Command(BatakChannels.OnFirstSpade, new(), before: 0.66, after);

    protected void FinishTurn(int winnerId) =>
        Command(BatakChannels.OnTurnFinish, new() { TurnWinner = seatToPlay = winnerId }, before: Pauses.FullTrick);

    /// <summary>The player wins the pot.</summary>
    /// <param name="potTrick">The trick with which it was won.</param>
    /// <param name="scores">By seat; in a game of pairs, by side.</param>
    protected void FinishGame(int potTrick, params (int Score, int Place)[] scores)
    {
        Command(TableChannels.OnFinishGame, new FinishGameViewModel { JackpotWinner = Me, Scores = [.. scores.Select(Line)] });
        Do(() => DialogueController.SetExitBtn(false), after: ResultSeconds);

        BatakPlayerScore Line((int Score, int Place) side, int index) => new()
        {
            PlayerId = index + 1,
            Place = side.Place,
            Scores = [new(side.Score)],
            HasPot = index + 1 == Me,
            JackpotBreakRound = index + 1 == Me ? potTrick : -1,
        };
    }

    void PlayCard(int playerId, int cardId)
    {
        (seatToPlay, announcedSeat) = (NextSeat(playerId), 0);
        Command(TableChannels.OnPlayCard, new() { CardId = cardId, CurrentPlayerId = playerId, NextPlayerId = seatToPlay }, after: 0.2);
    }

    /// <summary>Waits for the player's move, or for a press on what is expected.</summary>
    void Offer(AvailableMovesViewModel moves, Func<SceneObject, bool>? expected = null) => Add(
        new SequenceItemCommand<BaseOfAvailableMovesViewModel>(TableChannels.OnAvailableMoves, moves, NeedUserInteraction: true)
        {
            ExpectedCheck = expected,
        });
}
