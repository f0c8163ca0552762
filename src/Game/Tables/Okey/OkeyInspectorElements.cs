using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Placements;
using Tarvo.Game.Tables.Seats;
using static Tarvo.Game.Tables.Okey.OkeyGame;

namespace Tarvo.Game.Tables.Okey;

/// <summary>What both tile tables have: the rack between the sort buttons and the own seat, the stack, and four piles.</summary>
/// <param name="stackWidth">That of a tile on the stack.</param>
public abstract class OkeyInspectorElements(float stackWidth)
    : GameInspectorElements(new OkeyInputControl(), new(TileSize, SelectedYMoveAmount: 20))
{
    public static readonly Vector2 TileSize = Tiles.Size(84);

    /// <summary>From the lower edge to the middle of the rack, and from the window's sides to what stands beside it.</summary>
    protected const float RackY = 156, Margin = 16;

    const float ButtonWidth = 156, ButtonHeight = 86, ButtonStep = 99;

    static readonly VectorSprite well = Plates.Hollow(Palette.Ink.WithAlpha(0.3f), 16);

    public BoardSlotController BoardSlotController { get; } = new();
    public OkeyMiddlePanel OkeyMiddlePanel { get; } = new(stackWidth);
    public TurnHint TurnHint { get; } = new();
    public GoPairPopover GoPairPopover { get; } = new();
    public MoveHighlight HighlightStack => OkeyMiddlePanel.Highlight;
    public MoveHighlight HighlightPlayCard { get; } = new();
    public MoveHighlight HighlightLeftPile { get; } = new();

    /// <summary>The own pile first, then in the order of play.</summary>
    public IReadOnlyList<ThrowDeck.Args> AllPlayerThrowDecks { get; private set; } = [];

    public StateBy<SORT_BTN_STATE> SortRunSetBtnState { get; } = [];
    public StateBy<SORT_BTN_STATE> SortPairBtnState { get; } = [];
    public StateBy<PAIR_STATES> PairBtnStates { get; } = [];

    /// <summary>In the order of the piles.</summary>
    protected DiscardedTilesPopover[] DiscardLists { get; private set; } = [];

    /// <summary>Locked in a lesson, because sorting would undo what the lesson has laid out.</summary>
    OpacityGroup sortButtons = null!;

    static OkeyGame Game => (OkeyGame)GameManager.CurrentGame!;

    protected void ChooseCloth(Image tray) =>
        TableArgs = [new(tray, TableTops.Tray, TableTops.PrivateTray, TableTops.KnockoutTray)];

    protected override void OnEnable()
    {
        // The table stays enabled between two games, so OnEnable alone would miss the next one.
        Listen(GamePlayControl.OnGameTypeChanged, AllowSorting);
        AllowSorting();
    }

    protected abstract DiscardedTilesPopover DiscardList(Vector2 place);

    /// <param name="sideY">Of the seats to the right and to the left.</param>
    protected Part[] Seats(OkeyPlayerActor opposite, float sideY)
    {
        AllPlayers =
        [
            new OkeyPlayerActor().AtCorner(Margin, RackY - 30 - PlayerActor.Height / 2, PlayerActor.Width, PlayerActor.Height),
            new OkeyPlayerActor().AtCenter(843, sideY, PlayerActor.Width, PlayerActor.Height),
            opposite,
            new OkeyPlayerActor { IsLeftPlayer = true }.AtCenter(-843, sideY, PlayerActor.Width, PlayerActor.Height),
        ];
        return [.. AllPlayers.Select(seat => (Part)seat)];
    }

    /// <summary>Each pile lies between its seat and the next: lower right, upper right, upper left, lower left.</summary>
    /// <param name="upper">The place of the upper right pile, y downward; the left side mirrors the right.</param>
    /// <param name="upperAside">How far the upper piles move outward on the player's turn.</param>
    protected Part[] Piles(Vector2 upper, Vector2 lower, float upperAside, Vector2 upperList, Vector2 lowerList)
    {
        Vector2 left = new(-1, 1);
        (Image Well, float Aside, Vector2 List)[] piles =
        [
            (Well(lower, HighlightPlayCard.Fill(), TagList.Area(TagList.ThrowArea, 44)), 0, lowerList),
            (Well(upper), upperAside, upperList),
            (Well(upper * left), -upperAside, upperList * left),
            (Well(lower * left, HighlightLeftPile.Fill(), TagList.Area(TagList.PlayerStack, 24)), 0, lowerList * left),
        ];
        DiscardLists = Array.ConvertAll(piles, pile => DiscardList(pile.List));
        AllPlayerThrowDecks =
        [
            .. piles.Zip(DiscardLists, (pile, list) => new ThrowDeck.Args(
                new GamePlacement(pile.Well.Rect), list, [pile.Well.Rect.Position, pile.Well.Rect.Position + new Vector2(pile.Aside, 0)])),
        ];
        return [.. piles.Select(pile => (Part)pile.Well), .. DiscardLists.Select(list => (Part)list)];
    }

    protected Part[] Rack()
    {
        AddSortButtons(SortRunSetBtnState, Plates.Orange, Icons.SortAscending, "OKEY.SORT.RUN_SET", () => Game.SortRunSet());
        AddSortButtons(SortPairBtnState, Plates.Blue, Icons.CardsOutline, "OKEY.SORT.PAIR", () => Game.SortPair());
        SortRunSetBtnState.State = SortPairBtnState.State = SORT_BTN_STATE.CLOSED;
        AddPairButton(PAIR_STATES.GO_PAIR, "OKEY.GO_PAIR");
        AddPairButton(PAIR_STATES.SHOW, "OKEY.SHOW_DISCARDS");
        AddPairButton(PAIR_STATES.HIDE, "OKEY.HIDE_DISCARDS");
        return
        [
            BoardSlotController.AtFoot(-16, RackY, height: BoardSlotController.Height),
            Beside(PairBtnStates.Stack(), 1).With(GoPairPopover),
            sortButtons = Group(Beside(SortRunSetBtnState.Stack(), 0), Beside(SortPairBtnState.Stack(), -1)).Fill(),
        ];
    }

    static Image Well(Vector2 place, params ReadOnlySpan<Part> parts) =>
        Panel(well, parts).Named("Pile").AtCenter(place.X, place.Y, TileSize.X + 12, TileSize.Y + 12);

    static OpacityGroup Beside(OpacityGroup buttons, int step) =>
        buttons.AtBottom(Margin, RackY + step * ButtonStep - ButtonHeight / 2, ButtonWidth, ButtonHeight);

    static void AddSortButtons(StateBy<SORT_BTN_STATE> states, Plate plate, Icons icon, string key, Action sort)
    {
        states.Add(SORT_BTN_STATE.NORMAL, Button(plate, icon, T(key), 26).OnClick(sort).Fill().Animated(new FadeIn()));
        var back = Button(plate, Icons.UndoVariant, T("OKEY.SORT.GO_BACK"), 26);
        states.Add(SORT_BTN_STATE.GO_BACK, back.OnClick(() => Game.GoBackLastHandState()).Fill().Animated(new FadeIn()));
    }

    void AddPairButton(PAIR_STATES state, string key)
    {
        var caption = Title(T(key), 24, align: TextAlign.Center).Wrapped(2).Fill(8, 0, 8);
        PairBtnStates.Add(state, Button(Plates.Quiet, key, caption).OnClick(() => Game.OnClickPairButton(state)).Fill().Animated(new FadeIn()));
    }

    void AllowSorting() => sortButtons.Interactable = !GameManager.IsInLesson;
}
