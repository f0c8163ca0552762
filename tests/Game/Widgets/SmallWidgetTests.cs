using System.Numerics;
using Material.Icons;
using Tarvo.Engine;
using Tarvo.Engine.Drawing;
using Tarvo.Engine.UI;
using Tarvo.Game.Art;
using Tarvo.Game.Foundation.Storage;
using Tarvo.Game.Look;
using Tarvo.Game.Rewards;
using Tarvo.Game.Shell;
using Tarvo.Game.Shell.Widgets;
using Tarvo.Game.Sounds;
using Tarvo.Game.Widgets;
using Tarvo.Protocol;
using static Tarvo.Engine.UI.Layouts;
using static Tarvo.Game.Look.Kit;
using static Tarvo.Game.Shell.Widgets.ShellKit;
using static Tarvo.Game.Widgets.WidgetKit;

namespace Tarvo.Tests.Game.Widgets;

public sealed class SmallWidgetTests : WidgetTest
{
    [Theory]
    [InlineData(90_061_000, "1 day 1 hour", "start")]
    [InlineData(10_000, "00:00:08", "start")]
    [InlineData(1500, "00:00:00", "start over")]
    [InlineData(-1, "00:00:00", "over")]
    public void A_countdown_after_two_seconds(double milliseconds, string text, string events)
    {
        var countdown = Countdown();
        countdown.OnTimeStart += () => story.Add("start");
        countdown.OnTimeOver += () => story.Add("over");
        countdown.StartCountDown(milliseconds);
        Show(Row(countdown));
        player.Waits(2);
        Assert.Equal(text, countdown.CountDownText);
        Heard(events);
    }

    [Theory]
    [InlineData(LongTimes.DaysAndHours, 8 * 3600_000, "08:00:00")]
    [InlineData(LongTimes.Days, 7 * 86_400_000, "7 days")]
    public void A_time_that_has_just_begun_is_not_longer_by_the_way_of_its_message(LongTimes longTimes, double milliseconds, string text)
    {
        var countdown = Countdown(longTimes: longTimes);
        countdown.StartCountDown(milliseconds + 150);
        Assert.Equal(text, countdown.CountDownText);
    }

    [Theory]
    [InlineData(LongTimes.DaysAndHours, "1 day")]
    [InlineData(LongTimes.Short, "1d 0h")]
    [InlineData(LongTimes.Days, "2 days")]
    public void Only_a_wait_is_rounded_up(LongTimes longTimes, string text)
    {
        var countdown = Countdown(longTimes: longTimes);
        countdown.StartCountDown(24.5 * 3600_000);
        Assert.Equal(text, countdown.CountDownText);
    }

    [Fact]
    public void The_time_of_a_turn_also_runs_out_where_something_moves_beside_the_ring()
    {
        var ring = Portrait(Portraits.Default, Color.White);
        Show(Row(ring.Sized(400, 400), Spinner()).Gaps(-60));
        ring.StartTurn(seconds: 100, left: 50);

        Assert.Null(StalePixels.After(player, seconds: 10));
    }

    [Fact]
    public void An_icon_and_its_text_leave_the_same_room_at_both_sides_of_a_button()
    {
        var button = Button(Plates.Green, MaterialIconKind.Play, "Play", 46).AtCenter(0, 0, 400, 112);
        Show(Group(button));
        using var picture = Camera.Shoot(player);
        var middle = player.Engine.Screen.ToPixels(button.Rect.WorldCorners.Middle);
        var white = Enumerable.Range(-200, 400)
            .Where(x => Enumerable.Range(-40, 80).Any(y => picture[(int)middle.X + x, (int)middle.Y + y] is { R: > 0.9f, B: > 0.9f })).ToList();

        Assert.InRange(white[0] + white[^1], -3, 3);
    }

    [Fact]
    public void A_button_only_turns_grey_when_it_is_locked_for_a_while()
    {
        var button = Show(Row(Button(Plates.Green, "Play"))).Object.InChildren<Button>()!;
        var colour = () => button.Object.Get<ButtonLook>()!.Top.Sprite;
        button.Interactable = false;
        player.Waits(0.05);
        Assert.Equal(Plates.Green.Top, colour());
        player.Waits(0.2);
        Assert.Equal(Plates.Idle.Top, colour());
        button.Interactable = true;
        Assert.Equal(Plates.Green.Top, colour());
    }

    [Fact]
    public void The_colour_of_a_choice_shows_on_whichever_toggle_is_chosen()
    {
        Toggle[] toggles = [RadioButton("A"), CheckBox("B"), ChoiceTile("C", Label("C", 30).AtCenter()).Sized(90, 90)];
        var group = Row([.. toggles]).Gaps(20).AsToggleGroup();
        group.Object.Add(new ToggleGroupAnim(group) { Colors = (Color.Hex("#FF0000"), Color.White) });
        Show(group);
        foreach (var chosen in toggles)
        {
            chosen.IsOn = true;
            using var picture = Camera.Shoot(player.Waits(0.3));
            Assert.Equal([chosen], toggles.Where(toggle => HasRed(picture, toggle)));
        }

        bool HasRed(Surface picture, Toggle toggle)
        {
            var middle = player.Engine.Screen.ToPixels(toggle.Rect.WorldCorners.Middle);
            var half = (int)toggle.Rect.Width / 2;
            return Enumerable.Range(-half, 2 * half)
                .Any(x => picture[(int)middle.X + x, (int)middle.Y] is { R: > 0.8f, G: < 0.1f, B: < 0.1f });
        }
    }

    [Fact]
    public void A_level_up_opens_a_gate_at_once()
    {
        player.InLobby();
        Show(LevelGate(Label("Battle", 30))).UpdateItem(2);
        Assert.True(player.Reads("LOCKED_FEATURE.REQUIRED_LEVEL", 2));
        player.Has(level: 2).Do(() => RewardChannels.OnAddNewReward.Execute(new BaseOfRewardResponse(LevelUp())));
        Assert.True(player.Reads("Battle"));

        static SFSObject LevelUp()
        {
            var reward = new SFSObject();
            reward.PutInt("type2", (int)REWARD_CLAIM_TYPES.LEVEL_UP);
            return reward;
        }
    }

    [Fact]
    public void A_rotator_skips_inactive_lines_and_rests_on_a_single_one()
    {
        Label a = Label("Ayla", 26), b = Label("Berk", 26).Hidden(), c = Label("Cem", 26);
        var rotator = Rotator(new(a, 800), new(b, 800), new(c, 800));
        rotator.OnChange += () => story.Add("change");
        Show(Column(rotator));
        Assert.Equal((false, true), (player.Waits(1.2).Reads("Ayla"), player.Reads("Cem")));
        c.Object.SetActive(false);
        Assert.True(player.Waits(3).Reads("Ayla"));
        Heard("change");
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(3, false)]
    public void An_interrupted_padlock_is_locked_again_and_a_finished_one_is_gone(double seconds, bool isThere)
    {
        var padlock = Padlock();
        Show(Group(padlock));
        padlock.Play();
        player.Waits(seconds);
        padlock.Object.SetActive(false);
        padlock.Object.SetActive(true);
        Assert.Equal(isThere, padlock.Object.InChildren<Image>() is { Tint.A: 1, Rect.Rotation.Z: 0 });
    }

    [Fact]
    public void A_toast_slides_in_and_leaves_when_its_button_was_used_once()
    {
        InGameNotification.AddActionableWithLocalizationUnique("TODAY", new() { Action = () => story.Add("go") }, SOUNDS.WIN, default);
        var button = player.Waits(0.6).PlaceOf("ToastAction");
        player.PressesAt(button).PressesAt(button);
        Heard("go");
        Assert.Equal((1, false), (TimesPlayed(SOUNDS.WIN), player.Waits(1).Reads("TODAY")));
    }

    [Fact]
    public void A_toast_lets_a_pointer_that_comes_to_it_see_what_is_below()
    {
        var place = player.Engine.Screen.Size * new Vector2(0.5f, 0.99f);
        player.MovesTo(place);
        InGameNotification.Tell("TODAY");
        Assert.Equal(1, AlphaAfter(0.6));
        player.MovesTo(place + Vector2.UnitX);
        Assert.InRange(AlphaAfter(0.3), 0.1f, 0.5f);
        player.MovesTo(place / 2);
        Assert.Equal(1, AlphaAfter(0.3));

        float AlphaAfter(double seconds) => player.Waits(seconds).The<InfoNotificationController>().Object.InChildren<OpacityGroup>()!.Alpha;
    }

    [Fact]
    public void A_stepper_stops_at_its_ends()
    {
        var stepper = Stepper([500, 1000, 250_000]);
        stepper.Changed += value => story.Add($"{value}");
        stepper.Value = 900;
        Show(Row(stepper));
        var more = player.PlaceOf("More");
        Assert.True(player.PressesAt(more).PressesAt(more).Reads("250K"));
        player.Presses("Less").Presses("Less");
        Heard("250000 1000 500");
    }

    [Fact]
    public void A_feature_that_was_met_loses_its_tag_for_good()
    {
        Show(Group(NewTag(NewFeatureTag.NEW_FEATURES.VOICE_CHAT)));
        Assert.True(player.Reads("FEATURE.NEW"));
        NewFeatureTag.SetNotNew(NewFeatureTag.NEW_FEATURES.VOICE_CHAT);
        NewFeatureTag.SetNotNew(NewFeatureTag.NEW_FEATURES.VOICE_CHAT);
        Assert.Equal((false, "6"), (player.Reads("FEATURE.NEW"), PlayerPrefsUtils.GetValue("new_tags", "")));
    }

    [Theory]
    [InlineData(500, 0.25f)]
    [InlineData(100, 1)] // all of it fits in
    public void Scrolling_to_an_item_puts_it_at_the_top(float height, float position)
    {
        var item = Space(height);
        var scroll = Scroll(Column(Space(300), item)).Sized(400, 400);
        Show(Group(scroll));
        scroll.ScrollToItem(item.Rect);
        Assert.Equal(position, scroll.NormalizedPosition.Y, 0.001f);
    }
}
