using Tarvo.Game.Tutorials;

namespace Tarvo.Game.Shell;

/// <summary>The icon of a toast.</summary>
public enum NotificationIconType { Regular, Mission }

/// <summary>
/// The toasts: short messages that slide in over any screen, one at a time, and leave by themselves.
/// This is the queue; whoever draws it listens to <see cref="OnSlide"/>.
/// </summary>
public sealed class InGameNotification : SingletonMonobehaviour<InGameNotification>
{
    /// <summary>Seconds in which a toast slides out. The next one starts after it.</summary>
    public const float SlideTime = 0.5f;

    /// <summary>
    /// The priority of what happened elsewhere. Such a toast makes way at once for an answer to what the player does, and waits
    /// for the end of a guide, a question or a celebration.
    /// </summary>
    public const int News = -2;

    /// <summary>The priority of news that is soon over. It comes at once in the place of other news.</summary>
    public const int UrgentNews = -1;

    /// <summary>
    /// The priority of what a table tells unasked. It makes way for an answer too, but doesn't come again: by then the game
    /// has gone on.
    /// </summary>
    public const int Remark = 0;

    /// <summary>News that has waited longer behind a guide or a question is dropped: badges and lists tell of it.</summary>
    static readonly TimeSpan longestWait = TimeSpan.FromMinutes(2);

    readonly List<Args> queue = []; // with the one on screen, until it leaves
    SOUNDS nextSound = SOUNDS.NOTIFICATION_BAR;
    Routine? showing;

    /// <summary>Raised with a toast that slides in, and with none when the toast on screen slides out.</summary>
    public event Action<Args?>? OnSlide;

    /// <summary>The toast on screen, until it has slid out.</summary>
    public Args? Current { get; private set; }

    bool IsLeaving => showing is { IsDone: true };

    public static void AddWithLocalization(string localizationKey, NotificationIconType icon, params object?[] parameters) =>
        AddNotification(new(T(localizationKey, parameters), "", icon));

    public static void AddWithLocalization(
        string localizationKey, string uniqueId, NotificationIconType icon, params object?[] parameters) =>
        AddNotification(new(T(localizationKey, parameters), uniqueId, icon));

    /// <summary>The usual toast: unique, with the usual sound and icon.</summary>
    public static void Tell(string localizationKey, params object?[] parameters) =>
        AddWithLocalizationUnique(localizationKey, SOUNDS.NOTIFICATION_BAR, NotificationIconType.Regular, parameters);

    /// <summary>The usual toast, but only while something is true.</summary>
    public static void TellWhile(Func<bool> isTrue, string localizationKey)
    {
        if (!isTrue()) return;
        AddNotification(new(T(localizationKey), localizationKey, NotificationIconType.Regular) { IsStillTrue = isTrue });
    }

    /// <summary>A toast whose key is its identity.</summary>
    public static void AddWithLocalizationUnique(string localizationKey, SOUNDS sound,
        NotificationIconType icon, params object?[] parameters) =>
        AddActionableWithLocalizationUnique(localizationKey, null, sound, icon, parameters);

    /// <param name="showTime">Seconds.</param>
    public static void AddWithLocalizationUnique(string localizationKey, int showTime, NotificationIconType icon) =>
        AddNotification(new(T(localizationKey), localizationKey, icon) { ShowTime = showTime });

    /// <summary>A toast with a button, whose key is its identity.</summary>
    public static void AddActionableWithLocalizationUnique(
        string localizationKey, SnackBarCallToActionArgs? action, SOUNDS sound, NotificationIconType icon, params object?[] parameters)
    {
        Instance.nextSound = sound;
        AddNotification(new(T(localizationKey, parameters), localizationKey, icon, action));
    }

    /// <summary>
    /// Queues a toast. If one with the same id is still there, that one only takes over the new text and button. If it is on screen, it
    /// slides in anew when it was leaving already, or when the player could act on its old text: on an answer, or on an invitation.
    /// </summary>
    public static void AddNotification(Args toast)
    {
        if (Find(toast.UniqueId) is { } same)
        {
            var misleads = same.Priority > News && same.Text != toast.Text;
            (same.Words, same.CallToActionArgs, same.IsStillTrue) = (toast.Words, toast.CallToActionArgs, toast.IsStillTrue);
            if (same == Instance.Current && (Instance.IsLeaving || misleads)) Instance.ComeAgain();
        }
        else if (Instance.queue.Count(other => other.Priority >= toast.Priority) < toast.MostAhead)
        {
            Instance.queue.Add(toast);
            Instance.MakeWay();
            Instance.ShowNext();
        }
    }

    public static void RemoveNotificationByUniqeId(string uniqueId) => RemoveNotification(Find(uniqueId));

    /// <summary>Drops the toasts that wait, and has the one on screen slide out.</summary>
    public static void Clear()
    {
        Instance.queue.Clear();
        HideCurrentNotification();
    }

    /// <summary>News that is on screen comes again later.</summary>
    public static void PutOffNews()
    {
        if (Instance is { Current.IsNews: true, IsLeaving: false }) Instance.ComeAgain();
    }

    public static void HideCurrentNotification() => RemoveNotification(Instance.Current);

    /// <summary>A waiting toast is never shown, the one on screen slides out now.</summary>
    public static void RemoveNotification(Args? toast)
    {
        if (toast == null) return;
        var it = Instance;
        it.queue.Remove(toast);
        if (toast != it.Current || it.IsLeaving) return;
        it.StopRoutine(it.showing);
        it.StartRoutine(it.Leave(toast));
    }

    static Args? Find(string uniqueId) =>
        uniqueId == "" ? null : Instance.queue.Append(Instance.Current).FirstOrDefault(toast => toast?.UniqueId == uniqueId);

    protected override void OnEnable() => this.StartEvery(Wait.Seconds(0.25), () =>
    {
        for (var i = queue.Count - 1; i >= 0; i--)
            if (!queue[i].IsStillTrue() || IsOld(queue[i])) RemoveNotification(queue[i]);
        // A guide, a question or a game may have begun under a toast with a button. A press on that button must not end it.
        if (!IsLeaving && Current is { CallToActionArgs: not null } toast && Disturbs(toast)) ComeAgain();
    });

    protected override void OnUpdate() => ShowNext();

    void MakeWay()
    {
        if (IsLeaving || Current is not { Priority: <= Remark } shown) return;
        if (queue.TrueForAll(toast => toast.Priority <= shown.Priority || IsTooEarly(toast))) return;
        if (shown.IsNews) ComeAgain();
        else HideCurrentNotification();
    }

    /// <summary>The toast on screen slides out and queues anew.</summary>
    void ComeAgain()
    {
        HideCurrentNotification();
        queue.Add(Current!);
    }

    bool IsOld(Args toast) => toast.IsNews && toast != Current && GameEngine.Current.Time.UtcNow > toast.Queued + longestWait;

    static bool IsTooEarly(Args toast) => IsHidden(toast) || (toast.TellsOutcome && ISuspense.IsAnyOpen) || Disturbs(toast);

    /// <summary>
    /// A video or the window of another service covers the toasts. While the game's own window is put away, answers wait for it. News is
    /// shown, because its sound calls the player, and so are remarks, which would soon be out of date.
    /// </summary>
    static bool IsHidden(Args toast) => ServiceOverlay.IsAnyOpen || (GameEngine.Current.IsPaused && toast.Priority > Remark);

    static bool Disturbs(Args toast) => toast.IsNews
        && (TutorialController.IsTutorialShowing || MenuManager.FrontMenu is { HoldsAttention: true }
            || (toast.CallToActionArgs != null && ISuspense.IsAny(game => game.IsStakeOpen)));

    void ShowNext()
    {
        if (Current != null) return;
        Args? next = null;
        foreach (var toast in queue)
            if (toast.Priority > (next?.Priority ?? int.MinValue) && !IsTooEarly(toast)) next = toast;
        if (next == null) return;
        if (!next.IsStillTrue())
        {
            queue.Remove(next);
            return;
        }
        Current = next;
        next.Sound = nextSound;
        nextSound = SOUNDS.NOTIFICATION_BAR;
        showing = this.StartAfter(Wait.Seconds(next.ShowTime), EndTurn);
        EventUtils.FireEventInTryCatch(OnSlide, next);
    }

    void EndTurn()
    {
        if (Current is not { StaysWhileTrue: true } toast) HideCurrentNotification();
        else if (queue.Exists(other => other != toast && other.Priority == toast.Priority && !IsTooEarly(other))) ComeAgain();
        else showing = this.StartAfter(Wait.Seconds(toast.ShowTime), EndTurn);
    }

    IEnumerator<Wait> Leave(Args toast)
    {
        EventUtils.FireEventInTryCatch(OnSlide, null);
        yield return Wait.Seconds(SlideTime);
        Current = null;
        EventUtils.FireEventInTryCatch(toast.ShowComplete);
        ShowNext();
    }

    /// <param name="uniqueId">Keeps the same message from queueing twice; empty for a toast that may.</param>
    public sealed class Args(Words words, string uniqueId, NotificationIconType icon, SnackBarCallToActionArgs? callToAction = null)
    {
        public Words Words { get; internal set; } = words;
        public string Text => $"{Words}";
        public string UniqueId => uniqueId;
        public NotificationIconType NotificationIconType => icon;
        public SnackBarCallToActionArgs? CallToActionArgs { get; internal set; } = callToAction;

        /// <summary>The highest is shown first, among equals the oldest.</summary>
        public int Priority { get; init; } = 1;

        internal bool IsNews => Priority <= UrgentNews;
        internal DateTime Queued { get; } = GameEngine.Current.Time.UtcNow;

        /// <summary>If so many toasts would be shown before this one, it is dropped, because it would come too late to be news.</summary>
        public int MostAhead { get; init; } = int.MaxValue;

        /// <summary>Whether it can give away how a play ends, and so waits until the player has seen that.</summary>
        public bool TellsOutcome { get; init; }

        /// <summary>Once this is false, the toast is removed, whether it waits or is on screen.</summary>
        public Func<bool> IsStillTrue { get; set; } = static () => true;

        /// <summary>Seconds until it slides out.</summary>
        public float ShowTime { get; init; } = 5;

        /// <summary>Whether it then stays for as long as it is true, and only takes turns with toasts of the same priority.</summary>
        public bool StaysWhileTrue { get; init; }

        /// <summary>Called when it has left the screen.</summary>
        public Action? ShowComplete { get; init; }

        /// <summary>The sound with which the toast slides in. It is set at that moment, to the one that was asked for last.</summary>
        public SOUNDS Sound { get; internal set; } = SOUNDS.NOTIFICATION_BAR;
    }
}

/// <summary>A game whose outcome the server tells before the player sees it.</summary>
public interface ISuspense
{
    /// <summary>Whether the player is waiting for the outcome of one, also under another screen.</summary>
    static bool IsAnyOpen => IsAny(game => game.IsOutcomeOpen);

    bool IsOutcomeOpen { get; }

    /// <summary>Whether the player loses the stake by leaving now. A toast's button mustn't lead out then.</summary>
    bool IsStakeOpen => false;

    static bool IsAny(Func<ISuspense, bool> isSo) => MenuManager.ShownScreens.Any(screen => screen.Object.AllInChildren<ISuspense>().Any(isSo));
}

/// <summary>The button on a toast. It works once.</summary>
public sealed record SnackBarCallToActionArgs
{
    public enum ButtonColor { Red, Green, Blue, Gray }

    public Words CallToActionTextPlain { get; init; } = T("PLAIN.GO");

    /// <summary>If given, its text takes the place of the plain one.</summary>
    public string CallToActionTextLocalizationKey { get; init; } = "";
    public Action? Action { get; init; }
    public ButtonColor ButtonColorType { get; init; } = ButtonColor.Green;

    public Words CallToActionText =>
        CallToActionTextLocalizationKey == "" ? CallToActionTextPlain : T(CallToActionTextLocalizationKey);
}
