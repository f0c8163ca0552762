/*
 * Builds two sample sheets of widgets, one of pagers and lists, the other of dropdowns and
 * foldouts. Each public method first makes the parts that need wiring, adds behaviour as
 * components on their objects, and returns everything as one layout of columns. Letters supplies
 * the rows of the scrolling list, and AtStart delays the call that shows them.
 */
using Tarvo.Game.Look;
using Tarvo.Game.Widgets;
using Tarvo.Game.Widgets.Unused;
using static Tarvo.Engine.UI.Layouts;
using static Tarvo.Game.Look.Kit;
using static Tarvo.Game.Widgets.WidgetKit;
using static Tarvo.Harness.Widgets.CommonPages;

namespace Tarvo.Harness.Widgets;

/// <summary>The widgets that show one thing at a time.</summary>
static class PagingPages
{
    public static Component Pagers()
    {
        var pager = Pager([.. Enumerable.Range(1, 4).Select(page => (Part)Panel(Plates.Well, Title($"Offer {page}", 44).AtCenter()))]);
        var dots = new ScrollPagingFeaturedPreview(pager).Sized(height: 64);
        dots.SetFeaturedPage(() => true, "PRICE.FREE");
        // Eight choices in steps of 5,000: step 1 shows 5,000 chips, step 3 shows 15,000 and step
        // 8 shows 40,000.
        var stakes = Picker([.. Enumerable.Range(1, 8).Select(step => (Part)Row(Chips(step * 5000, 34)).Centered().Sized(height: 80))]);
        var lines = Rotator(new(Label("Level 14", 26), 1500), new(Chips(128_450), 1500), new(Label("Wins 58 %", 26), 1500));
        var letters = Scroll(Column().Gaps(12, new Padding(0, 0, BarRoom, 0)));
        var paged = letters.Object.Add(new PerformedItemList(letters) { Handler = new Letters() });
        // Show is handed over, not called: AtStart runs it in its OnStart, by which time the
        // initializer above has set the Handler.
        paged.Object.Add(new AtStart(paged.Show));
        return Columns(
            Column(pager.Grow(), dots),
            Column(lines, Group(Panel(Plates.BestRow).AtCenter(0, 0, 320, 80), stakes.Fill()).Sized(height: 240), paged.Grow()));
    }

    public static Component Dropdowns()
    {
        var subject = Dropdown("Subject", "Payment",
            "A game went wrong", "Another player", "My account", "An idea", "Teams", "Missions", "Other");
        var view = Dropdown("View", "Chips", "Gems");
        // Stands in the order of the options of view, chips at 0 and gems at 1. Change both
        // together.
        OpacityGroup[] panels = [Group(Chips(128_450, 40)), Group(Gems(36, 40))];
        // Selected before the filter is attached, so DropDownWithFilter is constructed on a
        // dropdown that already stands at index 0.
        view.SelectedIndex = 0;
        view.Object.Add(new DropDownWithFilter(view, panels));
        var languages = Column([.. Localization.Languages.Select(Language)]).Gaps(12).AsToggleGroup();
        return Columns(
            Column(LanguageDropdown(), languages, subject),
            Column(view, Group(panels[0].Fill(), panels[1].Fill()).Sized(height: 60), Accordion(
                Foldout(Title("Private tables", 30), Note("Open a table that only your friends can join.", 26).Wrapped()),
                Foldout(Title("No ads", 30),
                    Column(Note("No video between two games, for as long as it lasts.", 26).Wrapped(), PriceButton()).Gaps(16)),
                Foldout(Title("Who viewed me", 30), Note("See who has opened your profile.", 26).Wrapped()))));

        static Part Language(Language language)
        {
            // The title is made empty because LanguageItem gets it below, together with the toggle
            // and the language.
            var (toggle, name) = (ChoiceTile(language.Code), Title("", 26).AtCenter());
            return toggle.With(name).Sized(height: 64).Object.Add(new LanguageItem(toggle, name, language));
        }
    }

    sealed class Letters : IItemListHandler
    {
        public int ItemCount => 26;

        /// <summary>
        /// Indexes count from 0 and the labels from 1, so with an ItemCount of 26 the last index,
        /// 25, reads "Message 26".
        /// </summary>
        public Part GetItem(int index) => Panel(Plates.Row, Label($"Message {index + 1}", 26).Fill(24)).Sized(height: 70);

        /// <summary>
        /// Nothing to fetch: GetItem makes a row from its index alone.
        /// </summary>
        public void LoadItem() { }
    }
}
