using Tarvo.Game.Tables.Pieces;

namespace Tarvo.Game.Tables.Input;

/// <summary>A click lifts a card and a second one plays it; so does a drag towards the middle of the table.</summary>
public abstract class CardBaseInputControl : GameInputControl
{
    /// <summary>The share of the window's height by which a card must be dragged to be played.</summary>
    const float PlayDistanceUp = 0.2f, PlayDistanceDown = 0.05f;

    /// <summary>How quickly a dragged card takes on its size and lean, per second, and how far it leans at most.</summary>
    const float Settling = 22, MaxLean = 14;

    /// <summary>The point by which the card was taken, seen from its middle: it stays under the pointer.</summary>
    Vector2 grip;
    Vector2 lastPoint;
    float dragScale;
    int? previousSiblingIndex;

    public override void ResetClick(bool resetAll)
    {
        base.ResetClick(resetAll);
        previousSiblingIndex = null;
    }

    protected override bool OnClickDown(Vector2 position)
    {
        var card = GetCard(position, out _);
        if (card != null && ContinueToClick(card))
        {
            AddHoldingCard(card);
            FirstClickPosition = position;
            grip = card.Rect.ToLocal(position);
        }
        if (CurrentSelectedCard != PreviousSelectedCard)
        {
            PreviousSelectedCard?.IsCardSelectedForPlay = false;
            PreviousSelectedCard = null;
        }
        return CurrentSelectedCard != null;
    }

    /// <summary>Whether the pointer may take this card.</summary>
    protected virtual bool ContinueToClick(CardActor card)
    {
        if (Game.IsMoveAllowed(TurnBasedGameMoves.PLAY_CARD) && card.CanPlay) return true;
        card.Refuse();
        ShowNotification(NotificationStates.CLICK_CARD);
        return false;
    }

    protected override void OnClick(Vector2 position)
    {
        var card = CurrentSelectedCard!;
        var point = GetMousePosAccordingToScreenCenterPoint(position);
        if (!IsDragging && HasLeftFirstClick(position)) BeginDrag(card, point);
        if (IsDragging) Follow(card, point);
    }

    protected override void OnClickUp(Vector2 position)
    {
        var card = CurrentSelectedCard!;
        var isMeant = IsReleaseMeant && (IsDragging ? IsDraggedToPlay(position.Y) : card == PreviousSelectedCard);
        if (isMeant && Game.IsMoveAllowed(TurnBasedGameMoves.PLAY_CARD))
        {
            LastPlayCardSendTime = Engine.Time.Now;
            Game.PlayCard(card.Id);
        }
        else
        {
            card.IsCardSelectedForPlay = true;
            PreviousSelectedCard = card;
            if (previousSiblingIndex is { } index) card.Object.SiblingIndex = index;
        }
        ResetClick(resetAll: false);
    }

    void BeginDrag(CardActor card, Vector2 point)
    {
        (IsDragging, previousSiblingIndex, lastPoint) = (true, card.Object.SiblingIndex, point);
        dragScale = Math.Min(MouseFollowScale, card.Rect.Scale.X * MouseFollowScale);
        card.SetAsLastSibling();
    }

    // The card swings about the point by which it is held, as one does between two fingers.
    void Follow(CardActor card, Vector2 point)
    {
        card.KillSequence();
        var seconds = Math.Max(Engine.Time.Delta, 0.001f);
        var share = 1 - MathF.Exp(-Settling * seconds);
        var speed = (point.X - lastPoint.X) / seconds;
        var lean = float.Lerp(card.Rect.Rotation.Z, Math.Clamp(-speed / 120, -MaxLean, MaxLean), share);
        var scale = float.Lerp(card.Rect.Scale.X, dragScale, share);
        card.Rect.Rotation = new(0, 0, lean);
        card.Rect.Scale = new(scale, scale, 1);
        card.Rect.Position = point - Vector2.Transform(grip * scale, Matrix3x2.CreateRotation(float.DegreesToRadians(lean)));
        lastPoint = point;
    }

    /// <summary>Up from the own hand, or down from the partner's open one.</summary>
    bool IsDraggedToPlay(float y)
    {
        var (height, from) = (Engine.Screen.Size.Y, FirstClickPosition.Y);
        return from > height / 2 ? from - y > PlayDistanceDown * height : from < height / 2 && y - from > PlayDistanceUp * height;
    }
}
