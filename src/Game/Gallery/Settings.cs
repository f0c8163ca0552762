/*
 * Shows the settings as a column of switches beside a panel with the account. Build turns each
 * entry of the table into a row through SettingsRow, where a press flips the switch. The state
 * lives in the switch alone: nothing here stores it or acts on it.
 */
using Material.Icons;
using Tarvo.Engine.Drawing;
using Tarvo.Game.Look;
using static Tarvo.Engine.UI.Layouts;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery;

/// <summary>Rows with switches, and a side panel with the account.</summary>
public sealed class Settings : Popup
{
    /// <summary>
    /// From top to bottom as shown. IsOn is just the state a switch starts with; later presses do
    /// not change this table.
    /// </summary>
    static readonly (MaterialIconKind Icon, string Text, bool IsOn)[] rows =
    [
        (MaterialIconKind.VolumeHigh, "Ses efektleri", true),
        (MaterialIconKind.Music, "Müzik", true),
        (MaterialIconKind.VibrateOff, "Titreşim", false),
        (MaterialIconKind.ForumOutline, "Masa sohbeti", true),
        (MaterialIconKind.AccountMultipleOutline, "Arkadaşlık istekleri", true),
        (MaterialIconKind.BatteryHeart, "Pil tasarrufu", false),
        (MaterialIconKind.CardsPlayingOutline, "Tek kartı otomatik oyna", true),
    ];

    /// <summary>
    /// The side panel ends at 864 + 400 = 1264, which leaves 36 at the right of 1300, as the column
    /// has at the left. Seven rows of 92 take 644 of the height.
    /// </summary>
    protected override Part[] Build() => Window("Ayarlar", 1300, 860,
        Column([.. rows.Select(row => (Part)SettingsRow(row.Icon, row.Text, row.IsOn))]).At(36, 140, 780),
        Panel(Plates.Well,
            Portrait(Portraits.Avatar(2), Palette.Gold).At(28, 28, 96, 96),
            Title("Defne", 30).At(142, 42, 230, 38),
            Label("No: 109338217", 22, FontWeight.Regular, Palette.SecondText).At(142, 79, 230, 28),
            Button(Plates.Blue, MaterialIconKind.LinkVariant, "Hesap bağla", 26).At(28, 144, 344, 72),
            Button(Plates.Blue, MaterialIconKind.Lifebuoy, "Destek", 26).At(28, 236, 344, 72),
            Button(Plates.Blue, MaterialIconKind.TextBoxOutline, "Gizlilik", 26).At(28, 328, 344, 72),
            Button(Plates.Red, MaterialIconKind.Logout, "Çıkış yap", 26).At(28, 516, 344, 72),
            Label("Sürüm 0.1.0", 20, FontWeight.Regular, Palette.SecondText, TextAlign.Center).At(28, 606, 344, 26)).At(864, 151, 400, 660));

    /// <summary>A press anywhere on the row turns the switch.</summary>
    static Image SettingsRow(MaterialIconKind icon, string text, bool isOn)
    {
        var toggle = Switch(isOn);
        // The text grows to take the free width, which pushes the switches to the right edge, one
        // below the other.
        var parts = Row(Icon(icon, Palette.SoftBlue).Sized(44, 44), Label(text, 30).Sized(height: 40).Grow(), toggle).Gaps(22);
        var row = Panel(Plates.UnderLine, parts.Fill()).Sized(height: 92);
        // Each row's handler holds its own switch and reads its state at the press, so repeated
        // presses alternate.
        row.Object.Add<Button>().Clicked += () => toggle.IsOn = !toggle.IsOn;
        return row;
    }
}
