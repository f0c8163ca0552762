using Tarvo.Game.SignIn;

namespace Tarvo.Game.Shell;

/// <summary>Tells the player when the server has lost the saved game, or can't save.</summary>
sealed class DataTroubleNotice : Startup
{
    static readonly Channel<Response> onDataTrouble = new(ServerZoneCmds.DATA_TROUBLE, o => new(o));

    sealed class Response(SFSObject o) : ServerResponse
    {
        public readonly DataTrouble Trouble = (DataTrouble)o.Int("trouble");
    }

    public override void Run() => onDataTrouble.AddListener(response => TimerManager.Instance.StartRoutine(Show(response.Trouble)));

    static IEnumerator<Wait> Show(DataTrouble trouble)
    {
        var key = trouble switch
        {
            DataTrouble.StartedAfresh => "DATA_TROUBLE.STARTED_AFRESH",
            DataTrouble.FileUnavailable => "DATA_TROUBLE.FILE_UNAVAILABLE",
            _ => "DATA_TROUBLE.CANNOT_WRITE",
        };
        // The end of a sign-in closes every screen, and only one dialog can be open.
        yield return Wait.Until(() => !LoginHelper.Instance.IsLoginInProgress && InfoBox.Current == null);
        MenuManager.ShowInfoBox(InfoBox.Say(key + "_TITLE", key));
    }
}
