using Tarvo.Game.Art;
using Tarvo.Game.Look;
using Tarvo.Game.Sounds;
using Tarvo.Game.Widgets;
using static Tarvo.Engine.UI.Layouts;
using static Tarvo.Game.Look.Kit;
using Icons = Material.Icons.MaterialIconKind;

namespace Tarvo.Harness.Widgets;

/// <summary>What the widgets and the tables are made of.</summary>
static class KitPages
{
    public static Component Buttons()
    {
        Icons[] icons = [Icons.AccountGroup, Icons.ShieldAccount, Icons.Trophy, Icons.ForumOutline, Icons.BellOutline, Icons.CogOutline];
        return Column(
            Sizes(Plates.Green, "Play now", Icons.Play), Sizes(Plates.Blue, "Invite", Icons.AccountPlus),
            Sizes(Plates.Orange, "Free", Icons.Gift), Sizes(Plates.Red, "Log out", Icons.Logout),
            Row([.. icons.Select(Counting)]).Gaps(40), Row(Link("Terms of use", 24))).Gaps(44);

        static Part Sizes(Plate plate, string text, Icons icon) =>
            Row(Button(plate, text), Button(plate, icon, text), Button(plate, icon, text, 26), Button(plate, icon)).Gaps(36);

        static Part Counting(Icons icon, int place)
        {
            var badge = Badge();
            badge.Count = place % 4;
            return IconButton(icon).With(badge).OnClick(() => badge.Count++);
        }
    }

    public static Component Texts()
    {
        var marked = Label("", 30);
        marked.Markup = "<b>Defne</b> won <color=#FFC94D>500</color>, <size=120%>well done!</size> <link=\"rules\"><i>Rules</i></link>";
        marked.Object.Add<HyperlinkHandler>().Clicked += _ => marked.Tint = marked.Tint == Palette.Text ? Palette.Gain : Palette.Text;
        return Column(
            Title("İhaleli Batak", 54).Over(SoftShadow), Title("Knockout tournament", 38), Label("Friend requests", 26),
            Note("486 players online"), Label("₺ 49,99  ·  Ελληνικά  ·  Русский", 30),
            Label("A long text gets smaller to fit its box", 30).Sized(420), marked).Gaps(24);
    }

    public static Component Sounds() => Scroll(Grid(5, 64, [.. Enum.GetValues<SOUNDS>().Select(Part (sound) =>
    {
        var key = Button(Plates.Blue, $"{sound}", 20).OnClick(() =>
        {
            foreach (var loop in AudioManager.Looping.ToArray()) AudioManager.Stop(loop);
            AudioManager.Play(sound);
        });
        key.Object.Get<SoundInteractable>()!.Destroy();
        return key;
    })]).Gaps(20, padding: 20));

    public static Component Pieces() => Column(
        Grid(18, 126, [.. Enumerable.Range(-1, 53).Select(card => (Part)Panel(card < 0 ? Cards.Back : Cards.Of(card)))]).Gaps(4),
        Grid(18, 124, [.. Enumerable.Range(-1, 54).Select(tile => (Part)Panel(tile < 0 ? Tiles.Back : Tiles.Of(tile)))]).Gaps(4)).Gaps(40);
}
