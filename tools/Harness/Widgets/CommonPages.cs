using Tarvo.Game.Art;
using Tarvo.Game.Look;
using Tarvo.Game.Products;
using Tarvo.Game.Shell.Widgets;
using Tarvo.Game.Widgets;
using Tarvo.Game.Widgets.Unused;
using Tarvo.Rules.Cards;
using static Tarvo.Engine.UI.Layouts;
using static Tarvo.Game.Look.Kit;
using static Tarvo.Game.Shell.Widgets.ShellKit;
using static Tarvo.Game.Widgets.WidgetKit;
using Icons = Material.Icons.MaterialIconKind;

namespace Tarvo.Harness.Widgets;

/// <summary>The widgets that nearly every screen uses.</summary>
static class CommonPages
{
    public static Component TabBars()
    {
        var pills = Tabs(Tab("Popular", Page("Most played")), Tab("Batak", Page("Tricks")), Tab("Okey", Page("Tiles")), Tab("Mini games"));
        var rail = TabRail(
            Tab("Friends", Icons.AccountMultiple, Page("People")),
            Tab("Viewers", Icons.Eye, Page("Visits")),
            Tab("Recent players", Icons.History, Page("Opponents")));
        pills.Tabs[2].Badge.Count = 3;
        pills.Tabs[3].TabToggle.Interactable = false;
        rail.Tabs[1].Badge.Count = 120;
        return Column(pills, pills.Pages().Grow(), Row(rail, rail.Pages().Grow()).Stretched().Gaps(24).Grow(2)).Gaps(24);

        static Part Page(string text) => Panel(Plates.Panel, Title(text, 40).AtCenter());
    }

    public static Component Inputs()
    {
        var period = Choices("Today", "This week", "All time");
        var reasons = Column(RadioButton("Cheating"), RadioButton("Rude words"), RadioButton("Something else")).AsToggleGroup();
        var suits = Row([.. Enum.GetValues<Suits>().Take(4).Select(Suit)]).Gaps(12).AsToggleGroup();
        (period.SelectedIndex, reasons.SelectedIndex, suits.SelectedIndex) = (1, 0, 2);
        return Columns(
            Column(period, suits, reasons, CheckBox("Don't ask again", isOn: true),
                CheckBox("I have read the terms"), Switch(true), Slider(0.4f)),
            Column(Input("Search"), TextField("Team name", 20), TextArea("Your message", 200),
                Stepper([3, 5, 7, 11], rounds => $"{rounds} rounds"), Stepper([500, 5000, 250_000, 1_500_000])));

        static Part Suit(Suits suit) => ChoiceTile($"{suit}", Panel(SuitShapes.Outlined(suit)).Share(0.6f)).Sized(110, 110);
    }

    public static Component Lists()
    {
        var people = ScrollList(() => new InviteRow(), PersonRow.Height, columns: 2).Named("People");
        people.Setup(2000, (row, index) =>
        {
            row.Show($"Player {index + 1}", $"RESOURCE_Avatars/a{index % 36 + 1}", level: index % 60,
                detail: index % 3 == 2 ? null : (Words?)"In the lobby");
            (row.IsOnline, row.IsHighlighted, row.Balance.Amount) = (index % 4 != 3, index == 2, index * 79_190L);
        });
        return Panel(Plates.Panel, people.Fill(24, 24, 24, 24));
    }

    public static Component Ranking()
    {
        RankRow[] podium = [new(), new(), new()];
        var list = ScrollList(() => new RankRow(), PersonRow.Height);
        var page = Column(Row([.. podium.Select(place => (Part)place.Grow())]).Gaps(12), list.Grow()).Gaps(32);
        var loader = new LeaderboardLoader<RankRow, Ranks, int>(list, podium) { InfinityResponse = new([.. Enumerable.Range(1, 50)], 20) };
        return page.Object.Add(new AtStart(() => loader.LoadItems(page)));
    }

    public static Component States()
    {
        StatusView[] views = [.. Enumerable.Range(0, 4).Select(_ => WithStatus(
            Title("What the server sent", 34, align: Engine.Drawing.TextAlign.Center),
            EmptyNote(Things.Friends, "Your friends will appear here. Add some at a table.", Button(Plates.Green, "Play", 28))))];
        views[1].ShowContent();
        views[2].ShowEmpty();
        views[3].ShowRetry();
        return Grid(2, 420, [.. views.Select(view => (Part)Panel(Plates.Panel, view.Fill()))]).Gaps(24);
    }

    public static Component Amounts()
    {
        var (mission, clock, days, busy) = (ProgressBar().Sized(480, 32), Countdown(), Countdown(), PriceButton());
        mission.Show(3, 5);
        clock.StartCountDown(8_076_000);
        days.StartCountDown(90_061_000);
        busy.IsBusy = true;
        var chips = Chips(128_450, 34);
        ProductItem[] products =
        [
            new(PRODUCT_TYPES.CHIP, 1_250_000), new(PRODUCT_TYPES.TARVO_MONEY, 50), new(PRODUCT_TYPES.VIP, 7 * 86_400_000L),
            new(PRODUCT_TYPES.GOLD, 86_400_000), new(PRODUCT_TYPES.REMOVE_ADS, 3_600_000), new(PRODUCT_TYPES.MEGAPHONE, 5),
        ];
        return Column(
            Row(chips, Chips(8_888_888_888_888).Short(), Gems(36),
                Button(Plates.Orange, "Win", 28).OnClick(() => chips.CountTo(chips.Amount * 3))).Gaps(48),
            Row(Tag("NEW"), Tag("7 DAYS", Palette.Orange), clock, days).Gaps(40),
            Row(ProgressBar(0), ProgressBar(0.02f), ProgressBar(0.6f), mission).Gaps(32),
            Row(PriceButton(products[0]), PriceButton(products[1]), PriceButton(plate: Plates.Orange), busy).Gaps(24),
            Row(ProductRow(products, 180)), Row(ProductRow(products, 96))).Gaps(44);
    }

    public static Component Photos()
    {
        var (badged, atTurn) = (Avatar().Sized(160, 160), Avatar("RESOURCE_Avatars/a7").Sized(160, 160));
        badged.SetArgs("RESOURCE_Avatars/a3", null, "RESOURCE_Badges/2");
        atTurn.Ring.StartTurn(20, 14);
        return Column(
            Row(Avatar(), Avatar("RESOURCE_Avatars/a1", ring: Palette.Gold), Avatar("RESOURCE_Avatars/a2").Sized(64, 64),
                badged, atTurn).Gaps(40),
            Row(WebImage("RESOURCE_Things/GiftBox"), WebImage("smile"), WebImage(), WebImage("missing.bundle")).Gaps(40)).Gaps(48);
    }

    public static Component Popovers()
    {
        var options = Popover(Side.Below, 420, Title("Mert", 30),
            WideButton(Plates.Blue, Icons.Message, "Message"), WideButton(Plates.Red, Icons.Cancel, "Block"));
        var hint = Tooltip("Win three games to open this chest.", Side.Right);
        hint.AutoHideTime = 0;
        hint.HideOnAnyKeyDown = false;
        var chest = Panel(ChestArt.Closed(1)).Sized(140, 140).With(hint);
        chest.Object.Add(new AutoShowUITooltip(hint, "chest_hint", showCount: 2));
        return Column(Row(
            Button(Plates.Blue, "Options").With(options).OnClick(options.Toggle), Space(200), chest, Space(),
            InfoButton("Cups count for your team until the end of the week. The best three teams share a prize.", Side.Below)).Gaps(40));
    }

    internal static RowLayout Columns(params ColumnLayout[] columns) =>
        Row([.. columns.Select(column => (Part)column.Gaps(24, padding: 32).On(Plates.Panel).Grow())]).Stretched().Gaps(24);

    sealed record Ranks(IReadOnlyList<int> InfinityItems, int HighlightIndex) : IInfinityResponse<int>
    {
        public bool HighlightAvailable => true;
    }

    sealed class RankRow : PersonRow, IInfinityBaseItem<Ranks>
    {
        readonly Label rank = Title("", 32, Palette.Gold).Sized(48);

        public void Load(Ranks data, int index)
        {
            (rank.Text, IsHighlighted) = ($"{index + 1}", index + 1 == data.HighlightIndex);
            Show($"Player {data.InfinityItems[index]}", $"RESOURCE_Avatars/a{index % 36 + 1}");
        }

        protected override Part Leading() => rank;
    }

    sealed class InviteRow : PersonRow
    {
        public AmountLabel Balance { get; } = Chips(size: 26).Short();

        protected override Part[] Actions() => [Balance, Button(Plates.Green, Icons.AccountPlus).Sized(64, 64)];
    }
}
