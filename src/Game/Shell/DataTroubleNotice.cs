using Tarvo.Game.Platform.Native;
using Tarvo.Game.SignIn;

namespace Tarvo.Game.Shell;

/// <summary>Tells the player when the server has lost the saved game, or can't save, or when this computer can't keep the account's key or has lost it.</summary>
sealed class DataTroubleNotice : Startup
{
    /// <summary>The game's own server reports the same trouble with the disk. Its message gets this long to come first.</summary>
    const double SecondsForServer = 1;

    static readonly Channel<Response> onDataTrouble = new(ServerZoneCmds.DATA_TROUBLE, o => new(o));

    bool isTold;

    sealed class Response(SFSObject o) : ServerResponse
    {
        public readonly DataTrouble Trouble = (DataTrouble)o.Int("trouble");
    }

    public override void Run()
    {
        onDataTrouble.AddListener(response => TimerManager.Instance.StartRoutine(Show(response.Trouble)));
        SignInChannels.AuthFlowFinish.AddListener(end =>
        {
            if (end.IsSuccess) TimerManager.Instance.StartRoutine(CheckKey());
        });
    }

    /// <summary>Without the key, a guest can never return to the account that another computer's server keeps.</summary>
    IEnumerator<Wait> CheckKey()
    {
        yield return Wait.Seconds(SecondsForServer);
        var storage = GameEngine.Current.Storage;
        if (isTold || storage.IsSaved(DesktopUtils.DeviceIdKey) && !storage.IsLost) yield break;
        TimerManager.Instance.StartRoutine(Show(
            storage.IsLost ? DataTrouble.StartedAfresh : storage.IsUnreadable ? DataTrouble.FileUnavailable : DataTrouble.CannotWrite));
    }

    IEnumerator<Wait> Show(DataTrouble trouble)
    {
        isTold = true;
        var key = trouble switch
        {
            DataTrouble.StartedAfresh => "DATA_TROUBLE.STARTED_AFRESH",
            DataTrouble.FileUnavailable => "DATA_TROUBLE.FILE_UNAVAILABLE",
            DataTrouble.WentBack => "DATA_TROUBLE.WENT_BACK",
            DataTrouble.NewerVersion => "DATA_TROUBLE.NEWER_VERSION",
            _ => "DATA_TROUBLE.CANNOT_WRITE",
        };
        // The end of a sign-in closes every screen.
        yield return Wait.Until(() => !LoginHelper.Instance.IsLoginInProgress);
        MenuManager.ShowInfoBox(InfoBox.Say(key + "_TITLE", key));
    }
}
