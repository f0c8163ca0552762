/*
 * Builds small screens from the widget kit, lets the engine lay them out and checks texts, sizes
 * and listeners. The constructor supplies two languages with the same keys, and Show puts a widget
 * on the screen and steps the engine once, so that sizes can be measured.
 */
using Tarvo.Engine;
using Tarvo.Engine.UI;
using Tarvo.Game.Foundation;
using Tarvo.Game.Foundation.Texts;
using Tarvo.Game.Look;
using static Tarvo.Engine.UI.Layouts;
using static Tarvo.Game.Foundation.Texts.Translation;
using static Tarvo.Game.Look.Kit;
using static Tarvo.Game.Widgets.WidgetKit;

namespace Tarvo.Tests.Game.Look;

public sealed class ScreenLayerTests : EngineTest
{
    /// <summary>
    /// xUnit creates a new instance for each test, so each begins in English even if another has
    /// switched to Turkish.
    /// </summary>
    public ScreenLayerTests()
    {
        AddTexts("english", """{"data": {"T.PLAY": "Play", "T.HELLO": "Hello <b>[0]</b>"}}""");
        AddTexts("turkish", """{"data": {"T.PLAY": "Hemen oynamaya başla", "T.HELLO": "Merhaba <b>[0]</b>"}}""");
        Localization.Init(asyncMode: false);
        Localization.LanguageCode = "english";
    }

    [Fact]
    public void Widgets_made_from_keys_follow_the_language_in_text_and_size()
    {
        Button button = Button(Plates.Green, T("T.PLAY")), link = Link(T("T.PLAY"), 22);
        var tabs = Tabs(T("T.PLAY"), "101");
        var replaced = Label(T("T.PLAY"), 30);
        // Setting a text by hand cuts the label's tie to its key; the change of language below
        // must leave it alone.
        replaced.Text = "Defne";
        Show(Row(button, link, tabs, replaced));
        Component[] widgets = [button, link, tabs.Tabs[0]];
        // Measured in English first, since the longer Turkish words must widen each widget by more
        // than 100.
        var widths = Array.ConvertAll(widgets, widget => widget.Rect.Width);

        Localization.LanguageCode = "turkish";
        engine.Step(0.02);

        Assert.All(widgets, (widget, i) =>
        {
            var label = widget.Object.InChildren<Label>();
            Assert.Equal(("T.PLAY", "Hemen oynamaya başla", label.Size), (widget.Object.Name, label.Text, label.ShownSize));
            Assert.True(widget.Rect.Width > widths[i] + 100);
        });
        Assert.Equal("Defne", replaced.Text);
    }

    /// <summary>
    /// Tags count as markup only when they come from a translation table. In the second case the
    /// table's bold tags vanish from the text, while the size tag in the argument stays as plain
    /// letters.
    /// </summary>
    [Fact]
    public void Only_the_tables_hold_markup()
    {
        Assert.Equal("<b>Ali</b>", Label("<b>Ali</b>", 30).Text);
        Assert.Equal("Hello <size=400>Ali", Label(T("T.HELLO", "<size=400>Ali"), 30).Text);
        Assert.Equal("Hello Play", Label(T("T.HELLO", T("T.PLAY")), 30).Text);
    }

    [Fact]
    public void A_row_without_room_shrinks_its_longest_text_to_20_and_then_shortens_it()
    {
        Label name = Label("Abdurrahman Çelebioğulları", 30), level = Label("12", 30);
        var toggle = Switch();
        Show(Row(name, level, toggle).Gaps(10).At(0, 0, 300));

        // The right edge of the last widget lies at the row's width of 300, so the whole row fits.
        // The switch and the short label keep their sizes; only the long name gives way.
        Assert.Equal(300, toggle.Rect.WorldCorners.Max.X, 0.1f);
        Assert.Equal((104, 30), (toggle.Rect.Width, level.ShownSize));
        Assert.Equal(20, name.ShownSize, 0.01f);
        // Even at size 20 the name is too long, so it is cut rather than allowed to run over.
        Assert.True(name.IsCut && !name.Overflows);
    }

    [Fact]
    public void A_panel_takes_the_size_of_what_is_on_it_and_follows_it()
    {
        var text = Label("Kısa", 30).Wrapped();
        var panel = Panel(Plates.Well, Column(text, Space(40)).Fill(10, 20, 10, 20));
        var below = Space(10);
        Show(Column(panel, below).At(0, 0, 300));
        // The height is the padding of 20 above and below, one line of 36 and the space of 40,
        // together 116.
        Assert.Equal(new(300, 20 + 36 + 40 + 20), panel.Rect.Size);

        text.Words = "Bir masada dört kişi oturur";
        engine.Step(0.02);
        // Two lines make the panel 20 + 72 + 40 + 20 = 152 high, so what lies below it must begin
        // at 1080 - 152 = 928.
        Assert.Equal(1080 - (20 + 2 * 36 + 40 + 20), below.Rect.WorldCorners.Max.Y, 0.1f);
    }

    [Fact]
    public void A_hidden_view_can_be_filled_and_listens_until_it_is_hidden_again()
    {
        var channel = new CmdAttribute<string>();
        var view = new Greeting().Hidden();
        view.Follow(channel);
        // Following the same channel twice must still append a message once; otherwise the text
        // would end in "aa".
        view.Follow(channel);
        Show(view);
        view.Object.SetActive(true);
        channel.Execute("a");
        view.Object.SetActive(false);
        channel.Execute("b");

        // The two dots come from the calls of Follow, made while the view was hidden. The "b" is
        // missing because the view had been hidden again by then.
        Assert.Equal("..a", view.Text);
        Assert.Empty(channel.Listeners);
        Assert.Empty(log);
    }

    void AddTexts(string language, string json) =>
        engine.Resources.Add($"Localizations/{language}/Test.json", System.Text.Encoding.UTF8.GetBytes(json));

    void Show(Component top)
    {
        // Takes the widget out of any parent, so that it is laid out on its own.
        top.Object.SetParent(null);
        engine.Step(0.02);
    }

    sealed class Greeting : View
    {
        Label label = null!;

        public string Text => label.Text;

        public void Follow(CmdAttribute<string> channel)
        {
            label.Text += ".";
            Listen(channel, Append);
        }

        protected override Part[] Build() => [label = Label("", 30)];

        void Append(string text) => label.Text += text;
    }
}
