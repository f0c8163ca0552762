/*
 * Builds the dialog that sets two accounts side by side, each as a card above its own button.
 * Build creates the views and keeps them in fields, which OnBeforeShow then fills, so Build has to
 * have run by then. One button goes back and keeps the current account, the other starts a login
 * to the linked one.
 */
using Tarvo.Game.SignIn;

namespace Tarvo.Game.Account.Screens;

partial class AccountAlreadyExistingMenu
{
    /// <summary>
    /// Build assigns these while it puts the rows together; nothing may touch them earlier.
    /// </summary>
    AccountInfoModel current = null!, alreadyLinked = null!;
    Label explanation = null!;

    protected override Part[] Build() => Dialog(T("ALREADY_LINKED.TITLE"), 1240,
        explanation = Label("", 28, color: Palette.SecondText).Wrapped(),
        Row(Choice(current = new(T("ALREADY_LINKED.CURRENT")),
            Button(Plates.Blue, T("ALREADY_LINKED.STAY"), 30).OnClick(ReturnPreviousMenu)),
            Choice(alreadyLinked = new(T("ALREADY_LINKED.OTHER")),
                Button(Plates.Green, T("ALREADY_LINKED.SWITCH"), 30).OnClick(OnAccessBtnClicked))
        ).Stretched().Gaps(26));

    static ColumnLayout Choice(AccountInfoModel account, Button choose) =>
        Column(account, choose).Gaps(26, padding: 28).On(Plates.Well).Grow();

    /// <summary>One account as a card.</summary>
    sealed class AccountInfoModel(Words heading) : View
    {
        Photo photo = null!;
        Label name = null!, publicId = null!;
        AmountLabel chips = null!, money = null!;
        ColumnLayout details = null!;

        public void SetModel(LinkProfile? profile)
        {
            // The heading lies outside the details, so without a profile it stays alone. The early
            // return leaves the former texts in the hidden part, and the next profile overwrites
            // them.
            details.Object.SetActive(profile != null);
            if (profile == null) return;
            photo.SetArgs(profile.ProfilePhoto);
            (name.Text, publicId.Words) = (profile.FirstName, T("ALREADY_LINKED.TARVO_ID", $"{profile.TarvoId}"));
            (chips.Amount, money.Amount) = (profile.Chip, profile.TarvoMoney);
        }

        protected override Part[] Build() =>
        [
            Column(
                Title(heading, 26, Palette.SoftBlue),
                details = Column(
                    Row(photo = Avatar().Sized(120, 120),
                        Column(name = Title("", 32).Cuttable(), publicId = Note("", 24)).Gaps(6).Grow()).Gaps(20),
                    chips = Chips(size: 32),
                    money = Gems(size: 32)).Gaps(16)).Gaps(20),
        ];
    }
}
