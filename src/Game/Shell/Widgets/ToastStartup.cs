namespace Tarvo.Game.Shell.Widgets;

/// <summary>Has the toasts of the queue shown on a bar over everything else.</summary>
sealed class ToastStartup : Startup
{
    static readonly EngineLocal<InfoNotificationController> bars =
        new(() => GameEngine.Current.Create("Toasts", MenuManager.GetLayer(MenuLayer.Toasts)).Add<InfoNotificationController>());

    public override void Run() => InGameNotification.Instance.OnSlide += Slide;

    static void Slide(InGameNotification.Args? toast)
    {
        var bar = bars.Value;
        if (toast == null)
        {
            bar.Hide(hideDuration: InGameNotification.SlideTime);
            return;
        }
        AudioManager.Play(toast.Sound);
        var icon = toast.NotificationIconType == NotificationIconType.Mission ? Things.Target : Things.Bell;
        var text = Words.From(() => UtilHelper.GetFilteredInput(toast.Text));
        bar.Show(text, icon, args: toast.CallToActionArgs is not { } button ? null : button with
        {
            Action = () =>
            {
                InGameNotification.RemoveNotification(toast); // it has served its purpose
                toast.CallToActionArgs.Action?.Invoke(); // the toast may have taken over a newer action
            },
        });
    }
}
