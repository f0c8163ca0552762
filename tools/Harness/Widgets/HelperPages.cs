using Tarvo.Engine.Drawing;
using Tarvo.Engine.Tweens;
using Tarvo.Engine.Tweens.Unused;
using Tarvo.Game.Art;
using Tarvo.Game.Look;
using Tarvo.Game.Shell.Links;
using Tarvo.Game.Shell.Theme;
using Tarvo.Game.Shell.Unused;
using Tarvo.Game.Shell.Widgets;
using Tarvo.Game.Sounds;
using Tarvo.Game.Widgets;
using Tarvo.Game.Widgets.Animations;
using Tarvo.Game.Widgets.Unused;
using static Tarvo.Engine.UI.Layouts;
using static Tarvo.Game.Look.Kit;
using static Tarvo.Game.Shell.Widgets.ShellKit;
using static Tarvo.Game.Widgets.WidgetKit;
using static Tarvo.Harness.Widgets.CommonPages;
using static Tarvo.Harness.Widgets.EffectPages;

namespace Tarvo.Harness.Widgets;

/// <summary>The small components that have no look of their own, each at work on something that has.</summary>
static class HelperPages
{
    public static Component Switchers()
    {
        var (picture, word) = (Panel(Treasures.Chip).Sized(96, 96), Title("One state, two groups", 30));
        var images = new UIImageGroup(picture, Treasures.Chip, Treasures.Gem, Awards.Star) { State = 0 };
        var colors = new UIColorGroup([Palette.Text, Palette.Gain, Palette.Gold], word) { State = 0 };
        var next = Button(Plates.Blue, "Next look", 26).OnClick(() => colors.State = images.State = (images.State + 1) % 3);

        var (lamp, shutter) = (Switch(), Panel(Things.GiftBox).Sized(96, 96));
        lamp.Object.Add(new UISpriteToggle(lamp, shutter));

        var period = Choices("Today", "This week");
        TogglePage[] periods = [new("12 games today"), new("48 games this week")];
        period.SelectedIndex = 0;
        var periodPages = Group(periods[0].Fill(), periods[1].Fill()).Animated(new UIToggleGroupPageController(period, periods));

        var (pager, steps) = (Pager(new CountingPage(), new CountingPage(), new CountingPage()), Choices("One", "Two", "Three"));
        pager.Object.Add(new PageToggle(pager, steps));
        return Columns(
            Column(Row(picture, word).Gaps(24), next, Row(lamp, Label("Hides the gift", 28), shutter).Gaps(24), new PlayerSearch()),
            Column(period, periodPages.Sized(height: 160), steps, pager.Grow()));
    }

    public static Component Helpers()
    {
        var model = Title("Underlined", 34).AtCenter(0, -20, 200, 50);
        var copy = Panel(Plates.Flat(Palette.Gold, 6)).AtCenter(0, 24, 40, 12);
        var (target, verdict) = (Panel(Things.Target).AtCenter(0, -20, 130, 130), Note("Press me", 24, TextAlign.Center).AtFoot(0, 30));
        var misses = 0;

        var greeting = Popover(Side.Below, 260, Label("Only the first time", 24));
        var bell = Button(Plates.Blue, "Tip", 26).AtCenter(0, -60).With(greeting).OnClick(greeting.Toggle);

        BaseOfPopover[] popovers = [Popover(Side.Below, 200, Label("First", 24)), Popover(Side.Below, 200, Label("Second", 24))];
        var openers = Row(Opener("A", popovers[0]), Opener("B", popovers[1])).Gaps(16).Centered().Fill();

        var bar = new CooldownBar().AtFoot(0, 60).Sized(220, 16);
        var wait = Button(Plates.Blue, "Wait", 26).AtCenter().OnClick(() => bar.Start(5000, 5000));

        var icon = OptionalImage().AtCenter(0, -50, 110, 110);
        var change = Button(Plates.Blue, "Change", 26).AtFoot(0, 60)
            .OnClick(() => icon.SetIcon(icon.Object.ActiveSelf ? null : "RESOURCE_Badges/2"));

        var chime = new PlaySound(0.8f, AudioManager.GetSound(SOUNDS.SOFT_CHIMES)!.Clip);
        return Samples(
            Sample("Fit", model, copy.Animated(new FitRect { Fit = model.Rect })),
            Sample("Safe area", Panel(Plates.Well).Fill(20, 20, 20, 20).Animated(new SafeArea())),
            Sample("Expected press", verdict,
                target.Animated(new TouchExpectedItem(() => verdict.Text = $"Missed: {++misses}", target.Object))),
            Sample("Opens once", bell.Animated(new AutoShowItem(greeting, "widget_page_tip"))),
            Sample("One at a time", openers.Animated(new PopoverGroup(popovers))),
            Sample("Cooldown", bar, wait.Animated(new AtStart(() => bar.Start(3000, 5000)))),
            Sample("Optional icon", icon, change.Animated(new AtStart(() => icon.SetIcon("RESOURCE_Badges/2")))),
            Sample("Clip", Button(Plates.Blue, "Chime", 26).AtCenter().Animated(chime).OnClick(() => chime.Play(0))),
            Sample("In sequence", Sequenced()),
            Sample("Survey", new SurveyButton().AtCenter(0, 0, 290, 76)));

        static Part Opener(string name, BaseOfPopover popover) =>
            Button(Plates.Blue, name, 26).Sized(96, 72).With(popover).OnClick(popover.Toggle);
    }

    /// <summary>What follows the table, the current screen, the theme or the time of day. It lies over a Batak table.</summary>
    public static Component Context()
    {
        var (cards, tiles, solo, atTable) = (Word("Cards"), Word("Tiles"), Word("Solo Batak").Hidden(), Word("At a table"));
        var sky = new UIUpdaterByTime((new(6, 59), Panel(WinterArt.Night)), (new(18, 59), Panel(WinterArt.Day)));
        var themed = new ThemeElement(ThemeElement.ObjectType.MainLobby, Word("No theme"));
        return Samples(
            Sample("Family", Group(cards, tiles).Fill()
                .Animated(new UIUpdaterByMainGame((cards, [MAIN_GAME_TYPES.BATAK]), (tiles, [MAIN_GAME_TYPES.OKEY])))),
            Sample("Game", Group(solo).Fill().Animated(new UIStateLinker((GAME_TYPES.SOLO, solo)))),
            Sample("Screen", Group(atTable).Fill().Animated(new ParticleActivaterByMenu(Menus.GameTable, atTable))),
            Sample("Theme", themed.Fill(20, 20, 20, 20)),
            Sample("Time of day", sky.AtCenter(0, 0, 272, 153)),
            Sample("Particles on cue", Cued()),
            Sample("Picture tabs", TabPair(Pictured)),
            Sample("Text tabs", TabPair(Colored)));

        static Label Word(string text) => Title(text, 28).AtCenter();

        static UITabArg Pictured(string name)
        {
            var picture = Panel(Treasures.Chip).Share(0.6f);
            return ChoiceTile(name, picture).Object.Add(new UITabArgImageUpdater(new(picture, Treasures.Chip, Awards.Star)));
        }

        static UITabArg Colored(string name)
        {
            var text = Word(name);
            return ChoiceTile(name, text).Object.Add(new UITabArgTextColor(text, Palette.Gold, Palette.SecondText));
        }
    }

    static UITabManager TabPair(Func<string, UITabArg> make)
    {
        UITabArg[] tabs = [make("A").Sized(110, 110), make("B").Sized(110, 110)];
        return new(Row(tabs[0], tabs[1]).Gaps(16).Centered().Fill().Object, tabs);
    }

    static OpacityGroup Cued()
    {
        var (gift, sparks) = (Panel(Things.GiftBox).AtCenter(0, -50, 110, 110), New<Particles>("Sparks").Fill());
        sparks.Kind = new(Awards.Star) { Speed = new(100, 250), Gravity = 200 };
        var machine = gift.Object.Add<StateMachine>();
        machine.Add("Shine", () => new Sequence(machine)
            .Insert(0, () => machine.Raise("PlayParticle")).Insert(2, () => machine.Raise("PauseParticle")));
        return Group(gift.Animated(new ParticleTrigger(machine, sparks)), sparks,
            Button(Plates.Blue, "Shine", 26).AtFoot(0, 60).OnClick(() => machine.Play("Shine"))).Fill();
    }

    static OpacityGroup Sequenced()
    {
        AnimationBase[] steps =
        [
            new BouncyJump { Duration = 0.5, JumpPower = 24, PlayOnEnable = false },
            new ScaleAnimation { From = new(0.5f), Duration = 0.5, PlayOnEnable = false },
        ];
        var runner = new AnimationSequenceRunner(AnimationSequenceRunner.SequenceType.Append, steps);
        return Group(
            Panel(Treasures.Chip).AtCenter(-50, -50, 80, 80).Animated(steps[0]),
            Panel(Treasures.Gem).AtCenter(50, -50, 80, 80).Animated(steps[1]),
            Button(Plates.Blue, "Play", 26).AtFoot(0, 60).OnClick(() => runner.Play())).Fill();
    }

    sealed class TogglePage(string text) : BaseOfTogglePage
    {
        protected override Part[] Build() => [Panel(Plates.Well, Title(text, 34).AtCenter()).Fill()];
    }

    sealed class CountingPage : BaseOfPage
    {
        Label visits = null!;
        int count;

        protected override Part[] Build() => [Panel(Plates.Well, visits = Title("Visits: 0", 34).AtCenter()).Fill()];

        protected override void OnShow() => visits.Text = $"Visits: {++count}";
    }

    sealed class PlayerSearch() : SearchBase("Find a player")
    {
        public override void Search() => (LastSearch, IsSearching) = (InputField.Text, InputField.Text != "");

        public override void DeleteSearchText(bool isCallMenuFunct)
        {
            base.DeleteSearchText(isCallMenuFunct);
            IsSearching = false;
        }
    }
}
