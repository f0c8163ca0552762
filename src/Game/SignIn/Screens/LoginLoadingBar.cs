namespace Tarvo.Game.SignIn.Screens;

/// <summary>Shows the loading of the game on its first four fifths, and the sign-in on the rest.</summary>
public sealed partial class LoginLoadingBar : View
{
    const float GameLoaded = 0.8f, LoadingLocalizationKeyChangeThreshold = 0.165f;
    const double SignInSeconds = 0.5;

    static readonly string[] captions =
    [
        "LOGIN.LOADING.TEA", "LOGIN.LOADING.TABLES", "LOGIN.LOADING.CARDS",
        "LOGIN.LOADING.TILES", "LOGIN.LOADING.SEATS", "LOGIN.LOADING.READY",
    ];

    Tween? signIn;

    float Progress
    {
        get;
        set
        {
            field = value;
            UpdateLoadingScreen(value, captions[Math.Min((int)(value / LoadingLocalizationKeyChangeThreshold), captions.Length - 1)]);
        }
    }

    /// <summary>Builds the lobby, so that it doesn't stutter when it first opens.</summary>
    public void LoadGame(Action onLoaded) => StartRoutine(Load(onLoaded));

    /// <summary>Fills the rest in half a second, however long the sign-in takes.</summary>
    public void RunToEnd()
    {
        signIn?.Kill();
        signIn = Tween.To(() => Progress, value => Progress = value, 1f, SignInSeconds).Ease(Ease.InOutSine);
    }

    public void StartOver()
    {
        signIn?.Kill();
        Progress = 0;
    }

    IEnumerator<Wait> Load(Action onLoaded)
    {
        StartOver();
        yield return Wait.Frame;
        AnalyticFactory.GameSceneLoading();
        MenuManager.Prepare(Menus.MainLobby);
        GC.Collect(generation: 0); // or the lobby would stand still for it while it opens
        AnalyticFactory.GameSceneLoaded();
        Progress = GameLoaded;
        yield return Wait.Frame;
        onLoaded();
    }
}
