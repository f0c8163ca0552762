using Tarvo.Game.Tables.Messages;

namespace Tarvo.Game.Tables.Screens;

/// <summary>Stays in front while the server plays for somebody who missed a turn. Only the server's answer closes it.</summary>
[Menu(Menus.SitBack)]
public sealed class SitBackMenu : BaseOfMenu
{
    Button sitBack = null!;
    AnswerWait answer = null!;

    protected internal override Button MainButton => sitBack;

    public override void ReturnPreviousMenu() { }

    protected override Part[] Build()
    {
        sitBack = Button(Plates.Green, T("SIT_BACK.BUTTON"), 34).AtLeast(360, 88).OnClick(OnSitBackBtnClicked);
        answer = Object.Add(new AnswerWait(isOn => sitBack.Interactable = !isOn) { FailureKey = null, Longest = 3 });
        var parts = Dialog(T("SIT_BACK.TITLE"), 800,
            Row(Panel(Things.Robot).Sized(150, 150), Label(T("SIT_BACK.MESSAGE"), 30).Wrapped().Grow()).Gaps(32),
            Row(sitBack).Centered());
        CloseButton.Object.SetActive(false);
        return parts;
    }

    protected override void OnAfterShow(object? param)
    {
        AudioManager.Play(SOUNDS.LIGHT_BOX);
        Listen(TableChannels.OnSitBack, () => Hide());
    }

    void OnSitBackBtnClicked()
    {
        answer.Begin();
        new SitBackRequest().Send();
    }
}
