/*
 * Checks the queue of InGameNotification by what it announces through OnSlide. The constructor
 * records each toast that comes in as its text and sound, and each one that leaves as a dash.
 * Tests queue toasts, let time pass with Seconds and compare the record. They cover order, repeats
 * under one unique id, withdrawal, toasts bound to a condition, and news that gives way to dialogs
 * or to other toasts.
 */
using Tarvo.Game.Shell;
using Tarvo.Game.Sounds;

namespace Tarvo.Tests.Game.Shell;

public sealed class ToastTests : ClientTest
{
    readonly List<string> seen = [];

    public ToastTests() => InGameNotification.Instance.OnSlide += toast => seen.Add(toast == null ? "-" : $"{toast.Text} {toast.Sound}");

    [Fact]
    public void Toasts_follow_one_another_the_urgent_first_each_for_its_time()
    {
        Add("first");
        Add("second", showTime: 1);
        // The urgent toast does not cut short the one on screen, but it overtakes "second", which
        // was queued before it.
        Add("urgent", priority: 2);
        Seconds(4.9);
        Assert.Equal(["first NOTIFICATION_BAR"], seen);
        Seconds(0.8);
        Assert.Equal(["-", "urgent NOTIFICATION_BAR"], seen[1..]);
        // The remaining show times are 5 seconds for "urgent" and 1 for "second", each with 0.6
        // added for the change.
        Seconds(5.6 + 1.6);
        Assert.Equal(["-", "second NOTIFICATION_BAR", "-"], seen[3..]);
        Assert.Null(InGameNotification.Instance.Current);
    }

    [Fact]
    public void A_unique_message_waits_once_with_its_latest_text_and_can_be_taken_back()
    {
        Add("on screen", "A");
        // The same id with the same text as the toast on screen adds nothing, whereas "new"
        // replaces "old", which is still waiting.
        Add("on screen", "A");
        Add("old", "B");
        Add("new", "B");
        Add("taken back", "C");
        InGameNotification.RemoveNotificationByUniqeId("C");
        InGameNotification.RemoveNotificationByUniqeId("nobody");
        InGameNotification.HideCurrentNotification();
        // A second call while the toast is already leaving must not record another dash or skip
        // the next toast.
        InGameNotification.HideCurrentNotification();
        Seconds(20);
        Assert.Equal(["on screen NOTIFICATION_BAR", "-", "new NOTIFICATION_BAR", "-"], seen);
    }

    [Fact]
    public void A_unique_message_stays_as_long_as_its_latest_text_is_true()
    {
        var isFirstThere = true;
        Add("on screen");
        InGameNotification.AddNotification(new("first gift", "A", NotificationIconType.Regular) { IsStillTrue = () => isFirstThere });
        // Takes the place of the waiting toast and must drop its condition too; kept, that
        // condition would turn false below and remove the second gift.
        Add("second gift", "A");
        isFirstThere = false;
        Seconds(20);
        // The last entry is the dash of its leaving, so the toast is the one before.
        Assert.Equal("second gift NOTIFICATION_BAR", seen[^2]);
    }

    [Fact]
    public void Toasts_that_stay_while_they_are_true_take_turns()
    {
        var isTrue = true;
        foreach (var text in (string[])["Ada", "Bora"])
            InGameNotification.AddNotification(new(text, text, NotificationIconType.Regular) { StaysWhileTrue = true, IsStillTrue = () => isTrue });
        // Fifteen seconds hold three turns: Ada, Bora and Ada again. Once the condition is false,
        // no fourth begins.
        Seconds(15);
        isTrue = false;
        Seconds(15);
        Assert.Equal(["Ada NOTIFICATION_BAR", "-", "Bora NOTIFICATION_BAR", "-", "Ada NOTIFICATION_BAR", "-"], seen);
    }

    [Fact]
    public void A_cleared_queue_shows_nothing_more()
    {
        Add("on screen");
        Add("waiting");
        InGameNotification.Clear();
        // Long enough for both toasts at 5 seconds each, so the missing second one was really
        // dropped.
        Seconds(20);
        Assert.Equal(["on screen NOTIFICATION_BAR", "-"], seen);
    }

    [Fact]
    public void News_that_made_way_and_is_settled_meanwhile_does_not_come_again()
    {
        Add("request", "A", InGameNotification.News);
        Add("answer");
        // Without this the request could return once the answer has had its time.
        InGameNotification.RemoveNotificationByUniqeId("A");
        Seconds(20);
        Assert.Equal(["request NOTIFICATION_BAR", "-", "answer NOTIFICATION_BAR", "-"], seen);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // it was sliding out
    public void A_new_answer_takes_the_place_of_the_one_on_screen(bool isWithdrawn)
    {
        Add("not your turn", "A");
        if (isWithdrawn) InGameNotification.RemoveNotificationByUniqeId("A");
        // Unlike a repeat with the same text, a new text under the same id sends the old toast out
        // and then comes in itself, whether or not the old one was withdrawn first.
        Add("follow suit", "A");
        Seconds(20);
        Assert.Equal(["not your turn NOTIFICATION_BAR", "-", "follow suit NOTIFICATION_BAR", "-"], seen);
    }

    [Theory]
    [InlineData(0.1)] // while it is on screen
    [InlineData(5.2)] // while it slides out
    public void The_button_of_a_repeated_invitation_accepts_the_latest(double pause)
    {
        var accepted = "";
        Invite("left");
        Seconds(pause);
        Invite("new");
        Seconds(1);

        Assert.Equal("new NOTIFICATION_BAR", seen[^1]);
        // Runs the button's action directly. Each invitation's action stores its own table, so
        // "left" would mean that the new text had kept the old button.
        InGameNotification.Instance.Current!.CallToActionArgs!.Action!();
        Assert.Equal("new", accepted);

        void Invite(string table) =>
            InGameNotification.AddNotification(new(table, "A", NotificationIconType.Regular, new() { Action = () => accepted = table })
            {
                Priority = InGameNotification.UrgentNews,
            });
    }

    [Fact]
    public void News_with_a_button_makes_way_for_a_question_and_comes_again_after_it()
    {
        InGameNotification.AddNotification(new("request", "A", NotificationIconType.Regular, new()) { Priority = InGameNotification.News });
        MenuManager.ShowInfoBox(new() { Title = "Leave?", Message = "Really?" });
        Seconds(10);
        // The request leaves for the dialog and does not return while that is open, although ten
        // seconds pass.
        Assert.Equal(["request NOTIFICATION_BAR", "-"], seen);

        MenuManager.Close(Menus.InfoBox);
        Seconds(1);
        Assert.Equal("request NOTIFICATION_BAR", seen[^1]);
    }

    [Theory]
    [InlineData(100, true)]
    [InlineData(200, false)]
    public void News_that_has_waited_for_minutes_behind_a_question_is_not_told_any_more(double wait, bool isTold)
    {
        MenuManager.ShowInfoBox(new() { Title = "Leave?", Message = "Really?" });
        Add("A friend is online", priority: InGameNotification.News);
        // News is still told after 100 seconds of waiting but no longer after 200, so its limit
        // lies between the two.
        Seconds(wait);
        Assert.Empty(seen);

        MenuManager.Close(Menus.InfoBox);
        Seconds(1);
        Assert.Equal(isTold, seen.Count > 0);
    }

    [Fact]
    public void What_happens_to_the_player_while_the_window_is_put_away_is_told_afterwards()
    {
        engine.SetPaused(true);
        Add("A friend is online", priority: InGameNotification.News);
        Add("Your game has ended");
        Seconds(10);
        // News runs its course while the engine is paused, but the toast with ordinary priority is
        // held back until the pause ends.
        Assert.Equal(["A friend is online NOTIFICATION_BAR", "-"], seen);

        engine.SetPaused(false);
        Seconds(1);
        Assert.Equal("Your game has ended NOTIFICATION_BAR", seen[^1]);
    }

    [Fact]
    public void A_sound_is_heard_once_with_the_next_toast_that_starts()
    {
        Add("silent");
        InGameNotification.AddWithLocalizationUnique("A", SOUNDS.CHALLENGE, NotificationIconType.Regular);
        Add("last");
        Seconds(20);
        // Leaves out the dashes and the first toast. The entry with CHALLENGE begins with a space
        // because its text is empty, and "last" has the usual sound again, so the special one is
        // not carried over.
        Assert.Equal([" CHALLENGE", "last NOTIFICATION_BAR"], seen.Where(it => it != "-").Skip(1));
    }

    void Seconds(double seconds)
    {
        // Steps in frames of 0.1 seconds and rounds a part of a frame up: 4.9 gives 49 frames,
        // 0.25 gives 3.
        for (var frame = 0; frame < seconds * 10; frame++) engine.Step(0.1);
    }

    /// <summary>
    /// The waits in the tests build on the default of 5 seconds; a check at 4.9, for instance,
    /// falls just before the toast leaves.
    /// </summary>
    static void Add(string text, string uniqueId = "", int priority = 1, float showTime = 5) =>
        InGameNotification.AddNotification(new(text, uniqueId, NotificationIconType.Regular) { Priority = priority, ShowTime = showTime });
}
