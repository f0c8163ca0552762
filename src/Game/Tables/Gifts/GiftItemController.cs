using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Tables.Gifts;

/// <summary>One gift for one seat. A picture flies there and stays; an animation plays on the photo, and may leave its icon.</summary>
public sealed class GiftItemController(PlayerActor seat, string assetUrl) : View
{
    const double FlightSeconds = 1;
    const float IconSize = 72, AnimationSize = 210, Swell = 0.7f;

    Button icon = null!;
    FlipbookGraphic film = null!;

    public string AssetUrl => assetUrl;

    /// <summary>The address of the gift whose place it has taken; none for an old one.</summary>
    public string? Before { get; } = seat.CurrentGiftController is { IsOld: false } before ? before.AssetUrl : null;
    public string? Receiver { get; } = seat.PlayerProp?.Name;

    /// <summary>Whether it was there when a game ended. The next one begins without it, but with what was sent since.</summary>
    public bool IsOld { get; set; }

    /// <summary>Whether it has come to rest as an icon.</summary>
    public bool IsResting { get; private set; }

    public void Fly(Vector2 start)
    {
        var animation = GiftUtils.IsAnimated(assetUrl) ? Pictures.FindAnimation(assetUrl) : null;
        StartRoutine(animation == null
            ? Flight(start, seat.GiftPlacement, Settle)
            : Flight(start, seat.Photo.Rect, () => StartAnimation(animation)));
    }

    /// <summary>Jumps to its end.</summary>
    public void Settle()
    {
        if (!GiftArt.LeavesIcon(assetUrl))
        {
            seat.CurrentGiftController = null;
            return;
        }
        film.Object.SetActive(false);
        icon.Object.SetActive(true);
        Object.SetParent(seat.GiftPlacement.Object);
        (Rect.Position, IsResting) = (Vector2.Zero, true);
    }

    protected override Part[] Build()
    {
        film = New<FlipbookGraphic>("Animation").AtCenter(0, 0, AnimationSize, AnimationSize).Hidden();
        film.TakesHits = false;
        film.Finished += Settle;
        if (seat.IsLeftPlayer) film.Rect.Scale = new(-1, 1, 1);
        icon = Panel(Plates.Flat(Color.Clear, 0), WebImage(GiftUtils.IconOf(assetUrl)).Fill()).AtCenter(0, 0, IconSize, IconSize)
            .Named("Gift").AsButton(seat.OnSendGiftBtnClicked);
        return [icon, film];
    }

    /// <summary>Aims anew in each frame, for the window may change meanwhile.</summary>
    IEnumerator<Wait> Flight(Vector2 start, UIRect target, Action arrive)
    {
        for (var seconds = 0.0; seconds < FlightSeconds; seconds += Engine.Time.Delta)
        {
            var way = (1 - MathF.Cos((float)(seconds / FlightSeconds) * MathF.PI)) / 2;
            Rect.WorldPosition = Vector2.Lerp(start, Middle(target), way);
            Rect.Scale = new(1 + Swell * MathF.Sin(way * MathF.PI));
            yield return default;
        }
        (Rect.WorldPosition, Rect.Scale) = (Middle(target), new(1));
        AudioManager.Play(SOUNDS.POP_PITCH);
        arrive();
    }

    static Vector2 Middle(UIRect rect) => rect.ToWorld(rect.Min + rect.Size / 2);

    void StartAnimation(Flipbook animation)
    {
        icon.Object.SetActive(false);
        film.Object.SetActive(true);
        film.Flipbook = animation;
    }
}
