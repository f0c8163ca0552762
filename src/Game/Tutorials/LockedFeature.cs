namespace Tarvo.Game.Tutorials;

/// <summary>Lies on a feature while the player is below its level, and says so.</summary>
public class LockedFeature : BaseTarvoMonoBehaviour
{
    static readonly VectorSprite shade = Plates.Flat(Palette.Night.WithAlpha(0.8f), 26);

    Button cover = null!;
    Label text = null!;

    public virtual int Level
    {
        get;
        set
        {
            field = value;
            if (Object.IsAlive()) UpdateLock();
        }
    }

    public static void TellLevel(int level) => InGameNotification.Tell("TUTORIAL.GENERAL.LOCK_NOTIFICATION", level);

    protected override Part[] Build()
    {
        var sign = Column(Panel(Things.Lock).Sized(72, 72), text = Title("", 24, align: TextAlign.Center)).Gaps(8, 8).Centered().On(shade);
        return [cover = New<Button>("LockedFeature", sign.Fill()).Fill().OnClick(() => TellLevel(Level))];
    }

    protected override void OnEnable()
    {
        this.ListenToVariables(UpdateLock, UserVariableNames.LEVEL);
        UpdateLock();
    }

    void UpdateLock()
    {
        text.Words = T("LOBBY.FROM_LEVEL", Level);
        cover.Object.SetActive(Account.Level < Level);
    }
}

/// <summary>A lock for the level at which the server offers a tutorial about the feature.</summary>
public sealed class LockFeatureByTutorial(TUTORIAL_TYPES tutorialType) : LockedFeature
{
    public override int Level => TutorialController.OfferOf(tutorialType)?.Level ?? 0;
}
