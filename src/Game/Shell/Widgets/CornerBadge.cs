namespace Tarvo.Game.Shell.Widgets;

/// <summary>A badge on its parent's corner that keeps its own count: <c>button.With(new SomeBadge())</c>.</summary>
/// <param name="hasNumber">Off for one that only says that something is new.</param>
public abstract class CornerBadge(bool hasNumber = true) : BaseTarvoMonoBehaviour
{
    UIBadge badge = null!;

    public long Count { get => badge.Count; protected set => badge.Count = value; }
    public bool IsOn { get => Count > 0; protected set => badge.Status = value; }

    protected override Part[] Build()
    {
        this.Fill();
        badge = Badge();
        badge.HasNumber = hasNumber;
        return [badge];
    }
}
