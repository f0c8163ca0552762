using Tarvo.Game.Tables.Hud;
using Tarvo.Game.Tables.Messages;

namespace Tarvo.Game.Tables.Screens;

/// <summary>Stays in front while the server plays for somebody who missed a turn. Only the server's answer closes it.</summary>
[Menu(Menus.SitBack)]
public sealed class SitBackMenu : BaseOfMenu
{
    Button sitBack = null!;
    Label message = null!;
    AnswerWait answer = null!;

    protected internal override Button MainButton => sitBack;

    public override void ReturnPreviousMenu() { }

    protected override Part[] Build()
    {
        sitBack = Button(Plates.Green, T("SIT_BACK.BUTTON"), 34).AtLeast(360, 88).OnClick(OnSitBackBtnClicked);
        answer = Object.Add(new AnswerWait(isOn => sitBack.Interactable = !isOn) { FailureKey = null, Longest = 3 });
        var parts = Dialog(T("SIT_BACK.TITLE"), 800,
            Row(Panel(Things.Robot).Sized(150, 150), message = Label("", 30).Wrapped().Grow()).Gaps(32),
            Row(sitBack).Centered());
        CloseButton.Object.SetActive(false);
        return parts;
    }

    protected override void OnAfterShow(object? param)
    {
        message.Words = T("SIT_BACK.MESSAGE");
        AudioManager.Play(SOUNDS.LIGHT_BOX);
        Listen(TableChannels.OnSitBack, () => Hide());
        Listen(TableChannels.OnFinishGame, OnFinishGame);
    }

    /// <summary>The next game would begin without the player.</summary>
    void OnFinishGame()
    {
        if (NextGameNote.IsNeeded) message.Words = T("SIT_BACK.GAME_OVER");
        else Hide();
    }

    void OnSitBackBtnClicked()
    {
        answer.Begin();
        new SitBackRequest().Send();
    }
}
