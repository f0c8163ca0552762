/*
 * Collects reasons and a comment about one player and sends them as a report. The ticks in toggles
 * are the source for Chosen, which decides whether the send button looks enabled and what is sent.
 * dbId remembers whose report the form holds, so opening it compares the ids before anything is
 * cleared. A press on send either shakes what is missing or sends, forgets the player and goes
 * back.
 */
using static Tarvo.Protocol.Names.REPORT_REASONS;

namespace Tarvo.Game.Social.Screens;

/// <summary>Reports a player, with reasons and a comment. Its argument is the player's database id.</summary>
[Menu(Menus.ReportUser)]
public sealed class ReportUserMenu : BaseOfMenu
{
    const int LongestComment = 500;

    static readonly REPORT_REASONS[] reasons = [UnsuitableProfilePhoto, UnsuitableProfileName, UnsuitableChat, Cheating, Others];

    readonly Dictionary<REPORT_REASONS, Toggle> toggles = reasons.ToDictionary(it => it, it => CheckBox(T($"REPORT_USER.{it}")));
    TextInput otherInputField = null!;
    CustomButton reportButton = null!;
    int dbId;

    /// <summary>
    /// Follows the order of reasons, not that of ticking.
    /// </summary>
    REPORT_REASONS[] Chosen => Array.FindAll(reasons, reason => toggles[reason].IsOn);

    protected override Part[] Build()
    {
        foreach (var toggle in toggles.Values) toggle.Changed += _ => UpdateButton();
        otherInputField = TextArea(T("REPORT_USER.COMMENT"), LongestComment).Sized(height: 170);
        // Typing a comment ticks Others, and emptying the field clears it again, even if the
        // player had ticked it by hand.
        otherInputField.Changed += text => toggles[Others].IsOn = text != "";
        var send = WideButton(Plates.Red, Icons.Flag, T("REPORT_USER.SEND")).OnClick(OnReportBtnClicked);
        // Still clickable while disabled, so that a press without a reason reaches
        // OnReportBtnClicked and is answered there.
        reportButton = send.Object.Add(new CustomButton(send, isClickableOnDisable: true));
        return Dialog(T("REPORT_USER.TITLE"), 900, Column([.. reasons.Select(Part (reason) => toggles[reason])]), otherInputField, send);
    }

    // A begun report stays when a lost connection closes the form.
    protected override void OnBeforeShow(object? param)
    {
        var player = Expect<int>(param, "param is not int");
        // Reopening for player 7 keeps the ticks and text of an unsent report on 7. After sending,
        // dbId is 0, so 7 gets an empty form.
        if (player == dbId) return;
        dbId = player;
        otherInputField.Text = "";
        foreach (var toggle in toggles.Values) toggle.IsOn = false;
        UpdateButton();
    }

    // A letter can lead from one player's report to another's.
    protected override void OnShowAgain(object? param)
    {
        if (param is int) OnBeforeShow(param);
    }

    void UpdateButton() => reportButton.Interactable = Chosen.Length > 0;

    void OnReportBtnClicked()
    {
        // Others alone needs a comment that is more than blanks; beside another reason the comment
        // may be empty.
        if (Chosen is []) AnimationUtils.Reject(reasons.Select(reason => toggles[reason]));
        else if (Chosen is [Others] && string.IsNullOrWhiteSpace(otherInputField.Text)) AnimationUtils.Reject(otherInputField);
        else
        {
            new BlockUnblockUserRequest(dbId, BLOCK_STATUS.REPORT, Chosen, otherInputField.Text).Send();
            dbId = 0; // the next one begins anew
            ReturnPreviousMenu();
        }
    }
}
