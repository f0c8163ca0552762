namespace Tarvo.Game.Shell;

/// <summary>The edge of the window at which a side sheet stands.</summary>
public enum SheetSide { Left = -1, Right = 1 }

// The frames of pop-ups, and how screens come and go. A screen is shown or hidden at once; only its picture takes time.
partial class BaseOfMenu
{
    protected const float DialogMargin = 44;

    const double OpenSeconds = 0.18, CloseSeconds = 0.12;

    /// <summary>Seconds for which the lobby isn't seen on the way back to a table: what was there stays in view until the table comes.</summary>
    const double LongestReturn = 5;

    const float SmallScale = 0.92f, SheetMargin = 24;

    OpacityGroup? fader;
    Image? shade;
    bool isShadeShown = true;

    /// <summary>How far to the right a side sheet lies while it is closed; 0 for the other frames.</summary>
    float slide;

    /// <summary>What moves when a pop-up opens; none on a full screen.</summary>
    protected UIRect? Frame { get; private set; }

    /// <summary>The title of a window or a side sheet, for a screen that changes it.</summary>
    protected Label TitleLabel { get; private set; } = null!;

    /// <summary>The close button of a window or a side sheet. It runs the back action.</summary>
    protected internal Button CloseButton { get; private set; } = null!;

    /// <summary>The room that a side sheet leaves below itself. At a table the player's hand lies there.</summary>
    protected virtual float BelowSheet => SheetMargin;

    /// <summary>How much of the window's width a side sheet takes, with its margin; below 0 at the left edge.</summary>
    internal float SheetRoom => slide + Math.Sign(slide) * SheetMargin;

    /// <summary>Whether it darkens what lies behind it, unless another does so already.</summary>
    internal bool HasShade => shade != null;

    static double ReturnSeconds => GameManager.Account?.HasIncompleteGame == true ? LongestReturn : 0;

    OpacityGroup Fader => fader ??= Object.Add(new OpacityGroup { Alpha = 0 });

    /// <summary>A window in the middle of the screen. Places count from its upper left corner; the header is 110 high.</summary>
    protected Part[] Window(Words title, float width, float height, params ReadOnlySpan<Part> parts) =>
        Popup(Titled(title, parts).AtCenter(0, 0, width, height));

    /// <summary>The largest window, for lists and several tabs. They all have one size, since one often leads to another.</summary>
    protected Part[] LargeWindow(Words title, Component content, params ReadOnlySpan<Part> inHeader) =>
        Window(title, 1760, 980, content.BelowHeader(), InHeader(inHeader));

    /// <summary>A window that is as high as its parts, which stand one below the other.</summary>
    protected Part[] Dialog(Words title, float width, params ReadOnlySpan<Part> parts) =>
        Popup(Column(Header(title), Column(parts).Gaps(32, DialogMargin)).On(Plates.Popup).AtCenter(0, 0, width));

    /// <summary>A window as high as the screen that slides in from its edge. A click beside it closes it.</summary>
    protected Part[] SideSheet(Words title, SheetSide side, float width, params ReadOnlySpan<Part> parts)
    {
        var sheet = Titled(title, parts).Fill(0, SheetMargin, 0, SheetMargin);
        var edge = side == SheetSide.Left ? 0 : 1;
        (sheet.Rect.AnchorMin, sheet.Rect.AnchorMax, sheet.Rect.Pivot) = (new(edge, 0), new(edge, 1), new(edge, 0.5f));
        sheet.Rect.SizeDelta = new(width, -SheetMargin - BelowSheet);
        sheet.Rect.Position = new(-(int)side * SheetMargin, (BelowSheet - SheetMargin) / 2);
        slide = (int)side * width;
        var popup = Popup(Group(sheet).Fill());
        popup[0].Object!.Add(new Dismissal(this));
        return popup;
    }

    /// <summary>A pop-up of any shape, on a shade that keeps the pointer from what lies below.</summary>
    protected Part[] Popup(Component content)
    {
        Frame = ((Part)content).Object!.Rect;
        return [Shade().Fill(), content];
    }

    protected virtual Component Shade() => shade = Panel(Plates.Shade);

    Image Titled(Words title, ReadOnlySpan<Part> parts) => Panel(Plates.Popup, [.. parts, Header(title).At(0, 0, 0).Wide()]);

    RowLayout Header(Words text)
    {
        var header = WindowHeader(text, CloseButton = CloseKey(ReturnPreviousMenu), out var title);
        TitleLabel = title;
        return header;
    }

    /// <summary>Darkens what lies behind, or leaves that to the pop-up over this one. Both fade at once, so the brightness stays.</summary>
    internal void ShowShade(bool isShown)
    {
        if (shade == null || isShown == isShadeShown) return;
        isShadeShown = isShown;
        FadeShade(shade, isShown);
    }

    internal static void FadeShade(Image shade, bool isShown)
    {
        Tween.KillAll(shade);
        shade.FadeTo(isShown ? 1 : 0, isShown ? CloseSeconds : OpenSeconds).Ease(Ease.Linear);
    }

    /// <summary>Shows the lobby after all, because there is no table to return to.</summary>
    internal void EndReturn()
    {
        if (!IsMenuOnScreen || Fader.Alpha > 0) return;
        Tween.KillAll(Fader);
        Fader.FadeTo(1, Motion.Screen);
    }

    void Appear()
    {
        // A screen that is still fading out comes back from where it is.
        var starts = !Object.Lingers;
        Tween.KillAll(Fader);
        if (starts) Fader.Alpha = 0;
        Object.Lingers = false;
        Object.MoveLast();
        Object.SetActive(true);
        Fader.FadeTo(1, IsPopup ? OpenSeconds : Motion.Screen).Delay(Menu == Menus.MainLobby ? ReturnSeconds : 0);
        if (Frame == null) return;
        Tween.KillAll(Frame);
        if (slide != 0)
        {
            if (starts) Frame.Position = new(slide, 0);
            Frame.MoveXTo(0, OpenSeconds).Ease(Ease.OutQuad);
            return;
        }
        if (starts) Frame.Scale = new(SmallScale);
        Frame.ScaleTo(1, OpenSeconds).Ease(Ease.OutBack);
    }

    void Disappear()
    {
        Object.Lingers = true;
        Object.SetActive(false);
        Tween.KillAll(Fader);
        // A full screen stays whole while the next one fades in over it: two half-faded ones would show the empty window.
        // A pop-up's shade fades slowly at first. So the screen below doesn't light up before the next pop-up or screen covers it.
        var leaving = IsPopup ? Fader.FadeTo(0, CloseSeconds).Ease(Ease.InQuad) : Fader.FadeTo(Fader.Alpha, Motion.Screen + ReturnSeconds);
        leaving.OnComplete(() => Object.Lingers = false);
        if (Frame == null) return;
        Tween.KillAll(Frame);
        (slide != 0 ? Frame.MoveXTo(slide, CloseSeconds) : Frame.ScaleTo(SmallScale, CloseSeconds)).Ease(Ease.OutQuad);
    }

    sealed class Dismissal(BaseOfMenu sheet) : Component, IPointerClick
    {
        void IPointerClick.OnPointerClick(PointerEvent e) => sheet.ReturnPreviousMenu();
    }
}
