/*
 * Opens the questions of the test network from three static methods. Each hands over a body to
 * show, an action for cancelling and, except for PickUser, a confirm action. Whichever way the
 * player takes, one of these actions goes to Close, and it carries the result to the caller's
 * callback.
 */
namespace Tarvo.Game.Platform.Social;

/// <summary>A question of the test network. Each is answered exactly once, also when it is cancelled.</summary>
public sealed partial class TestNetworkDialog : ServiceOverlay
{
    const int OfferedUsers = 4;

    readonly Words question;
    readonly Func<TestNetworkDialog, Part> body;
    readonly Action onCancel;
    (string Key, Action Action)? confirm;

    TestNetworkDialog(Words question, Func<TestNetworkDialog, Part> body, Action onCancel) =>
        (this.question, this.body, this.onCancel) = (question, body, onCancel);

    /// <summary>
    /// Has no confirm button: pressing a person is the answer, and cancelling gives null. Only the
    /// first four people are offered.
    /// </summary>
    public static void PickUser(Action<TestPerson?> answer) => new TestNetworkDialog(
        T("TEST_NETWORK.LOG_IN_AS"),
        dialog => Grid(2, 104,
        [
            .. from user in TestPerson.All.Take(OfferedUsers)
               select UserButton(user).OnClick(() => dialog.Close(() => answer(user))),
        ]).Gaps(20),
        () => answer(null)).Open();

    internal static void Ask(Words question, Words details, string yesKey, Action<bool> answer) =>
        new TestNetworkDialog(question, _ => Details(details), () => answer(false)) { confirm = (yesKey, () => answer(true)) }.Open();

    /// <param name="answer">Gets the ids of the chosen friends; none when the player gave up.</param>
    internal static void ChooseFriends(string message, TestPerson[] friends, Action<IReadOnlyList<string>> answer)
    {
        // The array keeps one toggle per friend. A lazy query would make new toggles each time it
        // runs, and confirm would read others than those on the screen.
        var choices = friends.Select(friend => (Friend: friend, Toggle: Switch().Named(friend.Name))).ToArray();
        new TestNetworkDialog(
            T("TEST_NETWORK.CHOOSE"),
            _ => Column(Details(message),
                Scroll(Column([.. choices.Select(it => FriendRow(it.Friend, it.Toggle))])).Sized(height: 420)).Gaps(20),
            () => answer([]))
        {
            confirm = ("TEST_NETWORK.SEND", () => answer([.. choices.Where(it => it.Toggle.IsOn).Select(it => it.Friend.Id)])),
        }.Open();
    }

    protected override void Dismiss() => Close(onCancel);
}
