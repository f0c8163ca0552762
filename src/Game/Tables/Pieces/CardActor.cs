using Tarvo.Rules.Cards;

namespace Tarvo.Game.Tables.Pieces;

/// <summary>The pooled view of one card or tile. It is in use while its object is active.</summary>
public sealed partial class CardActor : Graphic
{
    public const int CARD_BACK = -1;

    public enum HIGHLIHTS { DEFAULT, NON_PLAYABLE, SWAP_NEW, SWAP_SAME, BLUFF, MELD }

    /// <summary>Size and lift of the pieces of one family of games.</summary>
    public sealed record ConfigByGame(Vector2 Size, float SelectedYMoveAmount);

    /// <summary>Seconds for which a drawn tile may stay unknown before it says that it waits.</summary>
    const double LoadingDelay = 0.5;

    /// <summary>Tiles stand a little apart, but a press between two is meant for one of them.</summary>
    const float Margin = 2;

    ConfigByGame config = new(Vector2.Zero, 0);
    Routine? loadingRoutine;

    /// <summary>What a card that was put away shows until it has faded.</summary>
    int? leavingAs;

    public int Id
    {
        get;
        set
        {
            Change(ref field, value);
            UseLoading = false;
        }
    } = CARD_BACK;

    /// <summary>Shows the back although the id is known.</summary>
    public bool HideId { get; set => Change(ref field, value); }

    /// <summary>False for a card that waits to be dealt.</summary>
    public bool IsOnScreen { get; set => Change(ref field, value); } = true;

    public bool IsRaycastable { get => TakesHits; set => TakesHits = value; }
    public bool IsNewCard { get; set => Change(ref field, value); }

    /// <summary>May be played, picked or taken now.</summary>
    public bool CanPlay
    {
        get;
        set
        {
            field = value;
            ShowHover();
        }
    }

    /// <summary>False for a card that is lifted downward, because it lies at the top of the table.</summary>
    public bool MoveUpOnSelected { get; set; } = true;

    public bool IsPistiCard { get; set; }
    public bool IsBluffCard { get; set; }
    public bool IsCardSeenBack => Id == CARD_BACK || IsBluffCard;

    /// <summary>The seat that owns or played it, 0 for none.</summary>
    public int UsedPlayerId { get; set; }

    /// <summary>Whether the player sees its face at this moment.</summary>
    public bool ShowsFace => Id != CARD_BACK && !HideId && !IsTurnedAway;

    public bool UseLoading
    {
        set
        {
            StopRoutine(loadingRoutine);
            IsLoading = false;
            if (value) loadingRoutine = this.StartAfter(Wait.RealSeconds(LoadingDelay), () => IsLoading = Id == CARD_BACK);
        }
    }

    bool IsTurnedAway => MathF.Cos(float.DegreesToRadians(Rect.Rotation.Y)) < 0;
    bool IsBeingDealt => !IsOnScreen || IsMoving && IsTurnedAway;
    bool IsLoading { get; set => Change(ref field, value); }

    /// <summary>Makes a view that comes from the pool like new.</summary>
    public void Reset(SceneObject cardsParent, ConfigByGame gameConfig)
    {
        KillSequence();
        (config, lastMoveArgs, pending) = (gameConfig, null, default);
        (Id, UsedPlayerId) = (CARD_BACK, 0);
        HideId = CanPlay = IsRaycastable = IsPistiCard = IsBluffCard = IsNewCard = IsPreserveAspect = isSelected = false;
        MoveUpOnSelected = IsOnScreen = true;
        (Object.Lingers, leavingAs) = (false, null);
        ResetLook();
        Object.SetParent(cardsParent);
        Object.MoveLast();
        (Rect.Size, Rect.Scale, Rect.Rotation) = (config.Size, Vector3.One, Vector3.Zero);
    }

    public void ChangeParent(SceneObject parent, bool worldPositionStay = true) => Object.SetParent(parent, worldPositionStay);

    public void SetAsLastSibling() => Object.MoveLast();

    public void FlipOver(bool isBack) => Rect.Rotation = Rect.Rotation with { Y = isBack ? 180 : 0 };

    /// <summary>Gives the view back to the pool.</summary>
    public void Release() => Object.SetActive(false);

    /// <summary>A lifted card is also met where it lay, so that the second click of two doesn't miss it.</summary>
    public override bool Contains(Vector2 world) => !IsBeingDealt && !isOutOfReach
        && (IsAt(world) || isSelected && IsAt(world + Rect.Parent!.ToWorld(Lift) - Rect.Parent.ToWorld(Vector2.Zero)));

    protected override void OnEnable() => CardPackController.OnCardDeckProgressComplete.AddListener(OnPackChanged);

    protected override void OnDisable()
    {
        CardPackController.OnCardDeckProgressComplete.RemoveListener(OnPackChanged);
        KillSequence();
        GameManager.CurrentGame?.RemoveCardInUse(this);
        if (!Object.ActiveSelf && !IsDestroyed) FadeAway();
        Id = CARD_BACK;
    }

    bool IsAt(Vector2 world)
    {
        var beyond = Vector2.Abs(Rect.ToLocal(world) - Rect.Min - Rect.Size / 2) - Rect.Size / 2;
        return beyond.X <= Margin && beyond.Y <= Margin;
    }

    /// <summary>A card that is put away is seen for a moment longer, so that a table isn't empty from one frame to the next.</summary>
    void FadeAway()
    {
        leavingAs = ShowsFace ? Id : CARD_BACK;
        Object.Lingers = true;
        this.FadeTo(0, Motion.Screen).OnComplete(() => Object.Lingers = false);
    }

    void OnPackChanged(bool isChanged) => Redraw();
}

public static class CardActorUtils
{
    /// <summary>Spades, hearts, clubs, diamonds; in each suit the highest first.</summary>
    public static List<CardActor> OrderBySuit(this IEnumerable<CardActor> cards) =>
        [.. cards.OrderBy(card => Card.GetCardOrder(Card.getSuitIdOfCard(card.Id))).ThenByDescending(card => Card.cardValue(card.Id))];
}
