using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Placements;

namespace Tarvo.Game.Tables.Input;

/// <summary>What the player tried when a table answers with a toast. Each family of games adds its own.</summary>
public class NotificationStates
{
    public const int CLICK_CARD = 0;

    protected NotificationStates() { }
}

/// <summary>Follows one press on the table, from frame to frame. Positions are those of the pointer: units from the lower left.</summary>
public abstract class GameInputControl : Component
{
    /// <summary>How large a card is while it is dragged.</summary>
    protected const float MouseFollowScale = 1.2f;

    /// <summary>How far a press must move to become a drag. On a dense screen a hand crosses more pixels when it trembles.</summary>
    const float DragPixels = 10;

    /// <summary>Seconds after an own play in which a stray click gets no toast.</summary>
    const double QuietTime = 4;
    const string ToastId = "GAMEPLAY_INPUT";

    readonly List<CardActor> holdingCards = [];
    bool isClickInProgress, hasShownNotYourTurn;

    public IReadOnlyList<CardActor> HoldingCards => holdingCards;
    public CardActor? CurrentSelectedCard => holdingCards.FirstOrDefault();

    protected static TurnBasedGame Game => GameManager.CurrentGame!;
    protected CardActor? PreviousSelectedCard { get; set; }
    protected Vector2 FirstClickPosition { get; set; }
    protected bool IsDragging { get; set; }
    protected double LastPlayCardSendTime { get; set; } = double.NegativeInfinity;

    /// <summary>Whether the player let go on purpose, and nothing has come over the table that hides where.</summary>
    protected bool IsReleaseMeant => !Engine.Pointer.WasCancelled && MenuManager.FrontMenu == GameManager.GameHud;

    bool IsQuiet => Engine.Time.Now - LastPlayCardSendTime < QuietTime;

    /// <summary>Ends when the input is disabled.</summary>
    protected Listening Listening { get; } = new();

    /// <summary>Ends the press. The cards stay where they are.</summary>
    /// <param name="resetAll">Also forgets the card of the last press.</param>
    public virtual void ResetClick(bool resetAll)
    {
        isClickInProgress = IsDragging = false;
        holdingCards.Clear();
        if (resetAll) PreviousSelectedCard = null;
    }

    public void ShowNotification(int state)
    {
        // Some texts are told only once a round. They must not count as told while no toast is shown.
        if (!IsQuiet) ShowNotification(GetNotificationKey(state));
    }

    /// <param name="key">An empty one shows nothing.</param>
    public void ShowNotification(string key)
    {
        if (key != "" && !IsQuiet)
            InGameNotification.AddWithLocalization(key, ToastId, NotificationIconType.Regular);
    }

    /// <summary>Removes the last toast of the table, which no longer holds.</summary>
    public void WithdrawNotification() => InGameNotification.RemoveNotificationByUniqeId(ToastId);

    /// <summary>Returns whether to follow the press.</summary>
    protected abstract bool OnClickDown(Vector2 position);

    /// <summary>In each further frame of the press.</summary>
    protected abstract void OnClick(Vector2 position);

    protected abstract void OnClickUp(Vector2 position);

    protected virtual string GetNotificationKey(int state)
    {
        if (state != NotificationStates.CLICK_CARD || Game.IsMyTurn || hasShownNotYourTurn) return "";
        hasShownNotYourTurn = true;
        return Game.IsSpectator ? "SPECTATOR_CANT_PLAY" : "NOT_YOUR_TURN";
    }

    protected override void OnEnable()
    {
        ResetClick(resetAll: true);
        hasShownNotYourTurn = false;
        Listening.First(TableChannels.OnPlayCard, played => ResetHoldingCard(played.CardId));
        Listening.To(TableChannels.OnStartNewRound, _ => hasShownNotYourTurn = false);
    }

    protected override void OnDisable()
    {
        Listening.Dispose();
        if (!Engine.IsQuitting) WithdrawNotification();
    }

    protected override void OnUpdate()
    {
        if (GameManager.CurrentGame == null) return;
        var pointer = Engine.Pointer;
        // A quick hand lets go and presses, or presses and lets go, within one frame.
        if (pointer.WasPressed)
        {
            EndClick(pointer.Position);
            isClickInProgress = OnClickDown(pointer.Position);
        }
        else if (isClickInProgress) OnClick(pointer.Position);
        if (!pointer.IsHeld) EndClick(pointer.Position);
    }

    /// <summary>The card that lies on top at a point, if a card does.</summary>
    /// <param name="hits">All that lies there, the topmost first.</param>
    protected CardActor? GetCard(Vector2 position, out List<SceneObject> hits)
    {
        Engine.Stage.FindHits(position, hits = []);
        return hits.FirstOrDefault()?.Get<CardActor>();
    }

    /// <summary>The point of the table under the pointer.</summary>
    protected Vector2 GetMousePosAccordingToScreenCenterPoint(Vector2 position) => Rect.WorldToPoint(position);

    protected bool HasLeftFirstClick(Vector2 position) =>
        Vector2.Distance(position, FirstClickPosition) * Math.Min(1, Engine.Screen.PixelsPerUnit) > DragPixels;

    protected void AddHoldingCard(CardActor card) => holdingCards.Add(card);

    protected void ClearHoldingCards() => holdingCards.Clear();

    /// <summary>Lets go when a held card has left the hand by another way.</summary>
    protected void ResetHoldingCard(params IEnumerable<int> playedIds)
    {
        if (holdingCards.Exists(card => playedIds.Contains(card.Id))) ResetClick(resetAll: true);
    }

    void EndClick(Vector2 position)
    {
        if (!isClickInProgress) return;
        isClickInProgress = false;
        OnClickUp(position);
    }
}
