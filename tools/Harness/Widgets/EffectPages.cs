using System.Runtime.InteropServices;
using Tarvo.Engine.Drawing;
using Tarvo.Engine.Tweens;
using Tarvo.Game.Art;
using Tarvo.Game.Look;
using Tarvo.Game.Server.Requests;
using Tarvo.Game.Shell.Unused;
using Tarvo.Game.Widgets;
using Tarvo.Game.Widgets.Animations;
using Tarvo.Game.Widgets.Unused;
using static Tarvo.Engine.UI.Layouts;
using static Tarvo.Game.Look.Kit;
using static Tarvo.Game.Shell.Widgets.ShellKit;
using static Tarvo.Game.Widgets.WidgetKit;
using Icons = Material.Icons.MaterialIconKind;

namespace Tarvo.Harness.Widgets;

/// <summary>What moves by itself, and what switches by itself.</summary>
static class EffectPages
{
    public static Component Animations()
    {
        var padlock = Padlock().AtCenter(0, -50, 110, 110);
        return Samples(
            Moving("Jump", new BouncyJump { Duration = 0.6, JumpPower = 24 }),
            Moving("Fade", new FadeAnimation { Opacity = 0.2f, Loop = true }),
            Moving("Slide in", new MovingFadeInAnimation { From = new(0, -80), Easing = Ease.OutCubic }),
            Moving("Rotate", new RotateAnimation { Duration = 3 }),
            Moving("Scale", new ScaleAnimation { From = new(0.7f), Loop = true, Easing = Ease.InOutSine }),
            Moving("Shake", new OscillatingShakeAnimation { ShakeAmount = new(0, 0, 12) }),
            Moving("Press", new ButtonAnimationScale()),
            Sample("Glow", Button(Plates.Orange, "Collect").AtCenter().Animated(new SlidingGlowAnimation { LoopDelay = 0.5 })),
            Sample("Padlock", padlock, Button(Plates.Blue, "Unlock", 24).AtCenter(0, 70).OnClick(padlock.Play)));

        static Part Moving(string name, Component animation) =>
            Sample(name, Panel(Things.GiftBox).AtCenter(0, 0, 130, 130).Animated(animation));
    }

    public static Component Effects()
    {
        var curve = New<UILineRenderer>("Curve").Fill(20, 20, 20, 20);
        (curve.Tint, curve.LineThickness, curve.FillColor, curve.FillBaseY) = (Palette.Gold, 8, Palette.Orange.WithAlpha(0.35f), -100);
        curve.SetPoints([new(-120, -100), new(-30, -80), new(50, -20), new(120, 100)]);

        var (collect, bend, purse) = (Button(Plates.Green, "Collect", 24).AtFoot(0, 50), Space(0).AtLeft(50, 0), Space(0).AtHead(60, 30));
        var flight = Group().Fill().Object.Add(new CustomAnimController(Chip, collect.Rect, bend.Rect, purse.Rect));
        collect.OnClick(flight.ShowAnim);

        Image[] stars = [.. Enumerable.Range(-1, 3).Select(place => Panel(Awards.Star).AtCenter(80 * place, 0, 64, 64))];
        var pattern = Panel(Treasures.Chip).Fill(20, 20, 20, 20);
        (pattern.Mode, pattern.TileSize) = (ImageMode.Tiled, new(64));
        var runner = Panel(Treasures.Gem).AtCenter(-90, -40, 64, 64).Object.Add<LerpAnimation>();
        var run = Button(Plates.Blue, "Run", 24).AtFoot(0, 50)
            .OnClick(() => runner.TargetPoint(runner.Rect.Parent!.ToWorld(new(90, 40)), 1));
        var (off, on) = (Panel(Plates.Well).AtCenter(-60, 0, 96, 96), Panel(Plates.Well).AtCenter(60, 0, 96, 96));
        var knob = Panel(Treasures.Chip).AtCenter(-60, 0, 80, 80);
        var lever = ChoiceTile("Lever", off, on, knob).Fill(20, 20, 20, 20);
        return Samples(
            Sample("Line", curve),
            Sample("Flight", collect, bend, purse, flight),
            Sample("Drift", Group().Fill(40, 40, 40, 40).Animated(new CreateRandomObject(Chip))),
            Sample("Sparkle", Group([.. stars]).Fill()
                .Animated(new ShineLights(new(Max: 2, Min: 1), Array.ConvertAll(stars, star => star.Rect)))),
            Sample("Pattern", pattern.Animated(new UVAnimControls(pattern, 0.5f))),
            Sample("Lerp", runner, run),
            Sample("Knob", lever.Animated(new ToggleDynamicIconHolder(lever, knob.Rect, on.Rect, off.Rect))));

        static Part Chip() => Panel(Treasures.Chip).Sized(44, 44);
    }

    public static Component Gates()
    {
        var gate = LevelGate(Title("Team battle", 28).AtCenter()).Fill();
        gate.UpdateItem(10);
        var voice = IconButton(Icons.Microphone).AtCenter().With(NewTag(NewFeatureTag.NEW_FEATURES.VOICE_CHAT))
            .OnClick(() => NewFeatureTag.SetNotNew(NewFeatureTag.NEW_FEATURES.VOICE_CHAT));
        StateBy<AbTestUiState> variants = new() { { AbTestUiState.A, Word("Variant A") }, { AbTestUiState.B, Word("Variant B") } };
        var (online, linux) = (Word("Online"), Word("On Linux"));
        var rename = Button(Plates.Blue, "Rename", 26).AtCenter();
        rename.OnClick(() => KeyboardPanel.Show(rename, name => rename.Words = name == "" ? "Rename" : name, 12, "Your name"));
        var website = Button(Plates.Blue, "Website", 26).AtCenter();
        var link = website.Object.Add(new ActionButton(website));
        link.ActionAsJson = """{"evt": "open_url", "url": "https://example.com"}""";
        return Samples(
            Sample("Level", gate), Sample("New feature", voice),
            Sample("Variant", variants.Stack().Fill().Animated(new AbTestItem("widget_page_variant", variants))),
            Sample("Game status", Group(online).Fill()
                .Animated(new SetActiveByGameStatus([new(online) { Statuses = [GAME_STATUSES.ONLINE] }]))),
            Sample("System", Group(linux).Fill().Animated(new SetActiveByPlatform(linux, true, OSPlatform.Linux))),
            Sample("Text entry", rename), Sample("Action link", link),
            Sample("Grey, but it answers", Explaining()), Sample("Waits", Waiting()));

        static Label Word(string text) => Title(text, 28).AtCenter();
    }

    static Button Explaining()
    {
        var (button, why) = (Button(Plates.Green, "Join", 26).AtCenter(), Tooltip("You need more chips."));
        button.Object.Add(new CustomButton(button, isClickableOnDisable: true)).Interactable = false;
        return button.With(why).OnClick(why.ToggleState);
    }

    static OpacityGroup Waiting()
    {
        var looks = new UIUpdaterByState(Title("Accept", 26).Over(SharpShadow).AtCenter(), Spinner(Palette.Text).AtCenter(0, 0, 36, 36));
        var accept = Button(Plates.Green, "Accept", looks.Stack().Fill()).AtCenter(0, 0, 200, 72);
        var group = Group(accept).Fill();
        return group.Animated(new ButtonActionUpdater(group, new ButtonActionUpdater.Args(accept, looks)));
    }

    internal static GridLayout Samples(params ReadOnlySpan<Part> samples) => Grid(5, 380, samples).Gaps(24);

    internal static Part Sample(string name, params ReadOnlySpan<Part> parts) =>
        Panel(Plates.Panel, Group(parts).Fill(0, 0, 0, 60), Note(name, 24, TextAlign.Center).AtFoot(0, 36));
}
