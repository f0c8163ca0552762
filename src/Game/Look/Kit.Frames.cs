namespace Tarvo.Game.Look;

// What all windows and full screens have at their top, and the lines that many have inside.
partial class Kit
{
    public const float WindowHeaderHeight = 110, ScreenHeaderHeight = 128, WindowMargin = 36;

    const float CloseKeySize = 72, HeaderGap = 18;

    static readonly VectorSprite noticePlate = Plates.Flat(Palette.SoftBlue.WithAlpha(0.16f), 22);

    /// <summary>Closes a window. It stands at the upper right.</summary>
    public static Button CloseKey(Action close) =>
        Button(Plates.Red, Icons.Close, 0.61f).Sized(CloseKeySize, CloseKeySize).Named("Close").OnClick(close);

    /// <summary>Opens the rules of what a window or a screen is about.</summary>
    public static Button HelpKey(Action show) => Button(Plates.Quiet, Icons.HelpCircleOutline, 0.61f).OnClick(show);

    /// <summary>Copies the number that it stands behind.</summary>
    public static Button CopyKey(Action copy) =>
        Button(Plates.Quiet, Icons.ContentCopy).Sized(48, 48).AtLeast(48, 48).Reach(8).OnClick(copy);

    /// <summary>What lies on the lighter band of <see cref="Plates.Popup"/>.</summary>
    public static RowLayout WindowHeader(Words text, Button close, out Label title) => Row(title = Title(text, 44).Grow(), close)
        .Gaps(24, new Padding(WindowMargin, 0, WindowMargin, 0)).Sized(height: WindowHeaderHeight);

    /// <summary>Puts parts of a window before its close button.</summary>
    public static RowLayout InHeader(params ReadOnlySpan<Part> parts) =>
        Row(parts).Gaps(HeaderGap).AtRight(WindowMargin + CloseKeySize + HeaderGap, 0, height: WindowHeaderHeight);

    /// <summary>Gives a part all of its window below the header, in line with the title.</summary>
    public static T BelowHeader<T>(this T content) where T : Component =>
        content.Fill(WindowMargin, WindowHeaderHeight + 24, WindowMargin, 32);

    /// <summary>The top of a full screen: the way back, the title, and the rest, in which a <c>Space()</c> parts left from right.</summary>
    public static RowLayout ScreenHeader(Button back, Label title, params ReadOnlySpan<Part> rest) =>
        Row([back, title, .. rest]).Gaps(HeaderGap, new Padding(32, 24, 32, 8)).Sized(height: ScreenHeaderHeight);

    /// <summary>Leaves a full screen. It stands at the upper left.</summary>
    public static Button BackKey(Action back) => Button(Plates.Quiet, Icons.ArrowLeft).Sized(84, 84).Named("Back").OnClick(back);

    public static Label ScreenTitle(Words text) => Title(text, 46).Over(SoftShadow);

    /// <summary>One rule with its picture.</summary>
    public static RowLayout Explained(Component picture, Label text) =>
        Row(picture.Sized(96, 96), text.Wrapped().Grow()).Gaps(28, new Padding(24, 16, 24, 16)).On(Plates.Row);

    /// <summary>A line above a list that tells the player something about it.</summary>
    public static RowLayout NoticeLine(Label text, Part action) =>
        Row(Icon(Icons.Information, Palette.Gold), text.Wrapped(2).Grow(), action)
            .Gaps(16, new Padding(20, 0, 10, 0)).Sized(height: 84).On(noticePlate).Arrives(0);

    /// <summary>Stands where a button stood whose job is done: "Collected", "Invited".</summary>
    public static Pair Done(Words text) => Done(text, out _);

    public static Pair Done(Words text, out Label label) => Pair(Icons.CheckCircle, label = Label(text, 26, color: Palette.Gain));
}
