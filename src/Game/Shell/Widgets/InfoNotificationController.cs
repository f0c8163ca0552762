namespace Tarvo.Game.Shell.Widgets;

/// <summary>
/// The bar of a toast. It hangs from the upper edge of its parent, flat enough to end above the titles of windows and beside
/// a side sheet, and turns glassy under a pointer that comes for what it covers.
/// </summary>
public sealed class InfoNotificationController : View
{
    const double SlideSeconds = 0.5, FadeSeconds = 0.15;
    const float GlassyAlpha = 0.2f, LongestText = 1040;

    /// <summary>What the bar needs beside its text.</summary>
    const float RoomForButton = 340;

    /// <summary>How far below the bar the pointer turns it glassy: the player may want something that the bar half covers.</summary>
    const float Nearness = 60;

    /// <summary>While the bar is shown, its upper corners stay beyond the window's edge.</summary>
    const float ShownY = 24, HiddenY = 60;

    /// <summary>In the order of <see cref="SnackBarCallToActionArgs.ButtonColor"/>.</summary>
    static readonly Plate[] buttonPlates = [Plates.Red, Plates.Green, Plates.Blue, Plates.Idle];

    /// <summary>Dark and rimmed with gold, so that it is noticed over the blue of the windows.</summary>
    static readonly VectorSprite plate = new((painter, size) =>
    {
        var area = size.ToArea();
        painter.Shadow(area, Plate.Raised, 24);
        painter.Rect(area, Palette.Night, 24);
        painter.Outline(area, Palette.Gold, 3, 24);
    }, 50);

    RowLayout bar = null!;
    OpacityGroup fader = null!;
    Image icon = null!;
    Label notificationText = null!;
    Button? actionButton;
    Routine? hiding;
    Tween? stepAside;
    double shownAt;
    bool isGlassy;

    bool IsInTheWay
    {
        get
        {
            if (!bar.Object.ActiveSelf || actionButton != null || Engine.Pointer.MovedAt <= shownAt) return false;
            var (area, place) = (bar.Rect.WorldCorners, Engine.Pointer.Position);
            return place.X >= area.Min.X && place.X <= area.Max.X && place.Y >= area.Min.Y - Nearness;
        }
    }

    /// <param name="autoHideTime">Seconds; 0 leaves it, and the time of an earlier show, alone.</param>
    public void Show(Words text, Sprite infoIcon, float autoHideTime = 0, SnackBarCallToActionArgs? args = null)
    {
        bar.Object.SetActive(true);
        shownAt = Engine.Time.Now;
        (notificationText.Words, icon.Sprite) = (text, infoIcon);
        icon.Object.SetActive(!infoIcon.IsEmpty);
        actionButton?.Object.Destroy();
        actionButton = args == null ? null : MakeButton(args);
        actionButton?.Object.SetParent(bar.Object);
        StandAside(0);
        Slide(1, ShownY, SlideSeconds);
        if (autoHideTime <= 0) return;
        StopRoutine(hiding);
        hiding = this.StartAfter(Wait.Seconds(autoHideTime), () => Hide());
    }

    /// <param name="onHide">Not called if another slide takes over.</param>
    public void Hide(Action? onHide = null, double hideDuration = SlideSeconds) => Slide(0, HiddenY, hideDuration).OnComplete(() =>
    {
        bar.Object.SetActive(false);
        onHide?.Invoke();
    });

    protected override Part[] Build()
    {
        icon = New<Image>("Icon").Sized(36, 36);
        notificationText = Label("", 26).Wrapped(maxLines: 3).Cuttable().AtMost(LongestText);
        bar = Row(icon, notificationText).Gaps(16, new Padding(22, ShownY + 3, 24, 9)).Centered().AtLeast(420).On(plate);
        bar.Named("Toast").Beside(Side.Above, HiddenY).Hidden();
        // Only its button meets the pointer: a toast must not cost anybody a move.
        bar.Object.Get<Image>()!.TakesHits = icon.TakesHits = false;
        fader = bar.Object.Add<OpacityGroup>();
        this.Fill();
        return [bar];
    }

    protected override void OnEnable() => Listen(MenuManager.OnMenuChangeEvent, () => StandAside(SlideSeconds));

    protected override void OnUpdate()
    {
        if (IsInTheWay == isGlassy) return;
        isGlassy = !isGlassy;
        Tween.KillAll(fader);
        fader.FadeTo(isGlassy ? GlassyAlpha : 1, FadeSeconds);
    }

    /// <summary>Moves the bar to the middle of what a side sheet leaves free.</summary>
    void StandAside(double seconds)
    {
        var taken = MenuManager.FrontMenu?.SheetRoom ?? 0;
        notificationText.AtMost(Math.Min(LongestText, Rect.Width - Math.Abs(taken) - RoomForButton));
        stepAside?.Kill();
        stepAside = bar.Rect.MoveXTo(-taken / 2, seconds);
    }

    static Button MakeButton(SnackBarCallToActionArgs args)
    {
        var button = Button(buttonPlates[(int)args.ButtonColorType], args.CallToActionText, 24).Sized(height: SmallestControl).Named("ToastAction");
        return button.OnClick(() =>
        {
            button.Interactable = false;
            args.Action?.Invoke();
        });
    }

    /// <summary>The pivot goes from its lower edge to its upper one, so that it is hidden and shown whole at any height.</summary>
    Sequence Slide(float pivot, float y, double seconds)
    {
        // It leaves as it came, backwards: half of the way lies beyond the edge.
        EaseFunction ease = pivot == 0 ? Ease.InCubic : Ease.OutCubic;
        var rect = bar.Rect;
        Tween.KillAll(this);
        return new Sequence(this)
            .Append(rect.MoveYTo(y, seconds).Ease(ease))
            .Join(Tween.To(() => rect.Pivot.Y, share => rect.Pivot = new(0.5f, share), pivot, seconds).Ease(ease));
    }
}
