/*
 * Plays a whole hand from a script: the rack, the moves of all four seats and the final scores are
 * fixed beforehand. SetSequences calls one method per phase, and each relies on the tiles and
 * table groups that the earlier ones left. Nothing here computes a rule, so deck sizes, opening
 * minimums, group numbers and rack cells are written by hand and must agree across methods. For
 * the player's own moves, UserShouldDraw and UserShouldLay ask for the move, and Open puts the
 * groups on the table.
 */
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Messages.Okey;
using Tarvo.Game.Tables.Okey.Vuri101;
using Tarvo.Game.Tutorials.Dialogues;
using Tarvo.Rules.Okey;
using static Tarvo.Game.Tables.Okey.Vuri101.Vuri101RightPanel;
using static Tarvo.Game.Tutorials.Lessons.Notation;

namespace Tarvo.Game.Tutorials.Lessons;

/// <summary>In two turns the player opens with exactly 101, takes an okey from the table and finishes.</summary>
public sealed class Vuri101Tutorial : OkeyMainTutorial
{
    /// <summary>
    /// The okey is one above the indicator in the same colour, so R2 makes R3 the wild tile; change
    /// both together.
    /// </summary>
    const string Indicator = "R2", Okey = "R3";

    /// <summary>
    /// Two rows of cells, where a dot is an empty cell and a star marks the second copy of a tile.
    /// Columns count from 0, dots included: B4 is at column 7 of row 0 and R10 at column 14 of row
    /// 1. The SetPuttableBoard calls use these positions, so moving a tile here means changing them
    /// too.
    /// </summary>
    static readonly string[] rack =
    [
        "O7 O8 O9 . . B1 B2 B4 B5 . . . R9 O9* B9",
        "K8 K9 K11 K12 . . R12 R13 R1 . O3 O3* . . R10 O13",
    ];

    public override TUTORIAL_TYPES TutorialType => TUTORIAL_TYPES.OKEY_101;
    public override int PlayerCount => 4;
    protected override string TextWord => "VURI101";
    protected override Dialogue Stage { get; } = StageAt(TUTORIAL_GIRL_PLACING.TOP_LEFT, 0.66f, -190, 125, 260);

    protected override IEnumerable<UIRect> TableInSight =>
    [
        Board.Rect, Middle.Rect, Elements.Vuri101ScorePanel.Rect, Elements.Vuri101RightPanel.Rect, Elements.TurnHint.Rect,
        .. ThrowDeck(Me)(), .. ThrowDeck(4)(),
        .. Elements.CellControllerGroup.Groups.SelectMany(group => group.Cards).Select(tile => tile.Rect),
    ];

    /// <summary>
    /// The cast throws if the running game is not a 101 table.
    /// </summary>
    static Vuri101InspectorElements Elements => ((OkeyGame101)Game).Vuri101Elements;
    /// <summary>
    /// A function rather than a stored rectangle, so the position is looked up when the subject is
    /// called.
    /// </summary>
    static Subject ScorePanel => () => [Elements.Vuri101ScorePanel.Rect];
    static Subject Stack => () => [Middle.StackCardImage.Rect];

    protected override void SetSequences()
    {
        base.SetSequences();
        CreateDeck();
        Groups();
        GivingBack();
        Opening();
        TheOthers();
        LayingMore();
        Finishing();
    }

    static Subject Key(Buttons button) => () => [Elements.Vuri101RightPanel.GetButtonRects(button)];

    /// <summary>
    /// Leaving out tilesLeft gives an empty hand, as for the winner, who has laid or thrown every
    /// tile.
    /// </summary>
    static OkeyPlayerScore Score(int playerId, int place, int points, string? tilesLeft = null) => new()
    {
        PlayerId = playerId,
        Place = place,
        Scores = [new(points)],
        JackpotBreakRound = -1,
        OkeyHand = tilesLeft == null ? [] : [[.. TileIds(tilesLeft)]],
    };

    /// <summary>
    /// The deck starts at 20 and each later draw passes one less, down to 15 for B3*. Taking B3
    /// from seat 4 does not touch it.
    /// </summary>
    void CreateDeck()
    {
        Command(TableChannels.OnDealCards, new DealCardsViewModel
        {
            Cards = [.. Arrangement(rack).Select(tile => tile.Id)],
            MiddleCardId = TileId(Indicator),
            DeckSize = 20,
            SpecialCardIds = TileIds($"{Okey} {Okey}*"),
        });
        // The rack sorts itself first, and nothing may be picked up meanwhile.
        Lock(after: 1);
        // Restores the cells of the rack strings, on which the later column numbers depend.
        PutBoard(rack);
    }

    void Groups()
    {
        Explain(0, ScorePanel);
        Explain(1, () => [Middle.Rect]);
        Explain(2, Tiles("R9 O9* B9"));
        Explain(3, Tiles("O7 O8 O9"));
        Explain(4, Tiles("O3 O3*"));
    }

    void GivingBack()
    {
        TurnStart(4);
        PlayTile(4, "B3");
        TurnStart(Me);
        // This is the cell of B4, because B3 belongs between B2 and B4.
        SetPuttableBoard(column: 7, row: 0);
        Prompt(5, ThrowDeck(4));
        MoveHand(ThrowDeck(4), Tiles("B4"));
        AvailableMoves(Moves.TakeFromPlayer, free: "B3");
        TakeCardFromPlayer(Me, "B3");

        // B3 completes B1 to B5, worth 15, but with 24 for O7 O8 O9 and 27 for the nines that
        // makes only 66 of the 101 needed, so the tile goes back.
        Explain(6, ScorePanel);
        PromptPress(6, Key(Buttons.MOVE_BACK), HandPosition.LEFT);
        AvailableMoves(Moves.GiveBack, free: "B3");
        Command(OkeyChannels.OnGiveBackCard, new() { CurrentPlayerId = Me, CardId = TileId("B3") }, after: 0.5);
    }

    void Opening()
    {
        // K10 goes where K11 stands and joins K8 K9 to K11 K12.
        SetPuttableBoard(column: 2, row: 1);
        UserShouldDraw(7, "K10", deckSize: 19);
        UserShouldLay(8, Moves.OpenRunSet);
        // 24 + 27 + 50 = 101, exactly enough to open. The next opening must beat it, hence 102.
        Open(Me, (102, 5), after: 3.5, (0, "O7 O8 O9"), (1, "R9 O9* B9"), (2, "K8 K9 K10 K11 K12"));

        Explain(9, Tiles("R12 R13 R1"));
        SetPuttableBoard(column: 8, row: 1);
        Prompt(10);
        MoveHand(Tiles("R1"), ThrowDeck(Me));
        AvailableMoves(Moves.PlayCard, free: "R1");
        PlayTile(Me, "R1");
    }

    void TheOthers()
    {
        TurnStart(2);
        TakeCardFromDeck(2, "K9*", deckSize: 18);
        // K9* would fit the set R9 O9* B9 on the table, which is why it costs a penalty. The same
        // constant is added to seat 2's final score.
        PlayTile(2, "K9*", penaltyPoint: Okey101Table.DiscardPenalty);
        Explain(11, ThrowDeck(2));
        PointOut("11B", Tiles("R9 O9* B9"));

        TurnStart(3);
        TakeCardFromDeck(3, "O5", deckSize: 17);
        GoPair(3);
        // Five pairs raise the minimum to six, while the points stay at 102. In group 4 the okey
        // stands for O13, which the player later swaps in.
        Open(3, (102, 6), after: 3.5, (3, "K1 K1*"), (4, $"{Okey} O13*"), (5, "O4 O4*"), (6, "B6 B6*"), (7, "K7 K7*"));
        Explain(12, Tiles("K1 K7*"));
        PlayTile(3, "O5");

        TurnStart(4);
        TakeCardFromDeck(4, "K4", deckSize: 16);
        // 36 + 24 + 46 = 106, so the minimum in points becomes 107.
        Open(4, (107, 6), after: 3.5, (8, "K11* K12* K13"), (9, "R7 R8 R9*"), (10, "B10 B11 B12 B13"));
        Explain(13, Tiles("K11* R7 B13"));
        PlayTile(4, "K4");
    }

    void LayingMore()
    {
        TurnStart(Me);
        SetPuttableBoard(column: 7, row: 0);
        UserShouldDraw(14, "B3*", deckSize: 15);
        Explain(15, Tiles("B1 B5"));
        UserShouldLay(15, Moves.OpenRunSet);
        // The player has already opened, so these 15 points need not reach 107, and both minimums
        // stay as they were.
        Open(Me, (107, 6), after: 0.5, (11, "B1 B2 B3* B4 B5"));

        Explain(16, Tiles("O3 O3*"));
        UserShouldLay(16, Moves.OpenPair);
        Open(Me, (107, 6), after: 0.5, (10, "O3 O3*"));

        Explain(17, Tiles("O13"));
        SetPuttableBoard(column: 15, row: 1);
        Prompt(17);
        MoveHand(Tiles("O13"), Tiles(Okey));
        AvailableMoves(Moves.AddCard, free: "O13");
        // The empty cell just left of R12, so the okey lands where R11 would stand.
        SetPuttableBoard(column: 5, row: 1);
        // The 4 is the group that seat 3 laid as okey and O13*; the real O13 takes the okey's
        // place there.
        Command(OkeyChannels.OnAddCard, new() { CurrentPlayerId = Me, ReplaceCardItems = [new(4, TileId("O13"), TileId(Okey))] });
        // The offer still stands, and the okey would fit the table.
        Lock(after: 1);
    }

    void Finishing()
    {
        Explain(18, Tiles($"{Okey} R12 R13"));
        UserShouldLay(18, Moves.OpenRunSet);
        // The okey counts as R11 here. Only R10 is then left in the hand, and throwing it ends the
        // game.
        Open(Me, (107, 6), after: 0, (7, $"{Okey} R12 R13"));

        SetPuttableBoard(column: 14, row: 1);
        PromptWithoutGuide(19);
        MoveHand(Tiles("R10"), Stack);
        AvailableMoves(Moves.PlayCard, free: "R10");
        // Points must follow from the tiles listed: seat 4's add up to 65, and seat 3's 74 are
        // doubled to 148 because it opened with pairs. Seat 2 never opened, so it gets a fixed
        // score plus its penalty, whatever it holds.
        Command(TableChannels.OnFinishGame, new FinishGameViewModel
        {
            LastTileId = TileId("R10"),
            JackpotWinner = 0,
            Scores =
            [
                Score(Me, place: 1, Okey101Table.WinnerScore),
                Score(2, place: 4, Okey101Table.UnopenedScore + Okey101Table.DiscardPenalty,
                    "FAKE FAKE* R13* R6 R6* R4 R4* O6 O6* O1 O7* O2 B1* B4* B5* B8 B10* B12* K2 K6 K6*"),
                Score(3, place: 3, 148, "R1* R2* R10* R12* O1* O2* O8* B7 K8* K10* K13*"),
                Score(4, place: 2, 65, "O5* O10* O11* B2* B7* B8* K2* K3 K3* K4* K5 K5*"),
            ],
        }, after: ResultSeconds);
        PromptScore(20, rows: 1..);
    }

    /// <summary>
    /// Call SetPuttableBoard first, since this does not choose the cell for the drawn tile.
    /// </summary>
    void UserShouldDraw(int text, string tile, int deckSize)
    {
        PromptPress(text, Stack, HandPosition.BOTTOM);
        AvailableMoves(Moves.TakeCard);
        TakeCardFromDeck(Me, tile, deckSize);
    }

    /// <summary>
    /// Any kind other than OpenPair points at the run and set button. This only offers the move, so
    /// a call to Open must follow.
    /// </summary>
    void UserShouldLay(int text, Moves kind)
    {
        PromptPress(text, Key(kind == Moves.OpenPair ? Buttons.PAIR_OPEN_HAND : Buttons.RUN_SET_OPEN_HAND), HandPosition.LEFT);
        AvailableMoves(kind);
    }

    /// <param name="borders">What the next opening must reach.</param>
    /// <param name="groups">Pairs are numbered apart from runs and sets.</param>
    void Open(int playerId, (int Points, int Pairs) borders, double after, params (int Index, string Tiles)[] groups)
    {
        // The minimums are sent as given and not worked out from the groups, so the caller must
        // add up the tiles.
        Command(OkeyChannels.OnOpenHandOkey, new()
        {
            CurrentPlayerId = playerId,
            MinOpenHandSerialScore = borders.Points,
            MinOpenHandPairScore = borders.Pairs,
            OpenHandItems = Array.ConvertAll(groups, group => new OpenHandItem(TileIds(group.Tiles), group.Index)),
        }, after: after);
        Lock();
    }
}
