/*
 * Gives fixed colours to the text, icons, plates and shadows that the kit builds. Nothing changes
 * them after the type is initialized, and static sprites and shadows elsewhere are made from them
 * once.
 */
namespace Tarvo.Game.Look;

/// <summary>The colours that more than one thing has.</summary>
public static class Palette
{
    /// <summary>
    /// Initializers run from top to bottom, so a colour made from another must stand below it:
    /// Shade takes Night at 0.62 alpha, and above Night it would start from a default Color
    /// instead.
    /// </summary>
    public static readonly Color
        Text = Color.White,
        SecondText = Color.Hex("#B5C6E4"),
        SoftBlue = Color.Hex("#8FB4EC"),
        DarkText = Color.Hex("#3F2A18"),
        MedalText = Color.Hex("#2A1B06"),
        BlueText = Color.Hex("#17305E"),
        Gain = Color.Hex("#7BE8A6"),
        Loss = Color.Hex("#FF9384"),

        Gold = Color.Hex("#FFC94D"), // amounts, too
        Silver = Color.Hex("#D5DCEA"),
        Bronze = Color.Hex("#DF9759"),
        Alert = Color.Hex("#F04B40"),
        Online = Color.Hex("#58E08A"),
        Offline = Color.Hex("#7385A3"),

        // Those of the buttons, and of marks and tags.
        Green = Color.Hex("#16A068"),
        Blue = Color.Hex("#2781DA"),
        Orange = Color.Hex("#F4951E"),
        Red = Color.Hex("#DE4438"),

        WindowTop = Color.Hex("#33609F"),
        WindowFoot = Color.Hex("#1A3563"),

        Ink = Color.Hex("#040A18"),
        Night = Color.Hex("#050C1C"),
        Glass = Color.Hex("#08122A").WithAlpha(0.55f),
        Shade = Night.WithAlpha(0.62f),
        Line = Color.White.WithAlpha(0.08f),

        RedSuit = Color.Hex("#D8303A"),
        BlackSuit = Color.Hex("#1C2438");
}
