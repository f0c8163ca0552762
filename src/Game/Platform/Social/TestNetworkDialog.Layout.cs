/*
 * Lays out a dialog from the question, body and confirm that its opener has set. The body is a
 * function called with this dialog while the parts are built, so its buttons can close the dialog
 * they stand in.
 */
namespace Tarvo.Game.Platform.Social;

partial class TestNetworkDialog
{
    /// <summary>
    /// Cancel goes through Dismiss, the other button through Close with the confirm action. Where
    /// confirm is null, as in PickUser, no second button is made.
    /// </summary>
    protected override Part[] Build() =>
    [
        Panel(Plates.Shade).Fill(),
        Column(Column(
            Pair(Icons.FlaskOutline, Label(T("TEST_NETWORK.NOTICE"), 24, color: Palette.Gold)),
            Title(question, 40).Wrapped(),
            body(this),
            Row(Button(Plates.Quiet, T("TEST_NETWORK.CANCEL")).OnClick(Dismiss).Grow(),
                confirm is var (key, action) ? Button(Plates.Green, T(key)).OnClick(() => Close(action)).Grow() : null).Gaps(20)
        ).Gaps(30, padding: 44).On(Plates.Panel).Sized(920).Arrives(0)).Centered().Fill(),
    ];

    static Label Details(Words text) => Note(text, 28).Wrapped();

    static Button UserButton(TestPerson user) =>
        Button(Plates.Tile, user.Name, Row(Face(user), Title(user.Name, 28).Grow()).Gaps(18).Fill(18, 0, 18));

    static RowLayout FriendRow(TestPerson friend, Toggle toggle) =>
        Row(Face(friend), Label(friend.Name, 28).Grow(), toggle).Gaps(18).Sized(height: 88).On(Plates.UnderLine);

    static Image Face(TestPerson person) => Panel(Pictures.Get(person.Picture)).Sized(68, 68);
}
