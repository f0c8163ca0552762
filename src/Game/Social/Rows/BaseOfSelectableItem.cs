namespace Tarvo.Game.Social.Rows;

/// <summary>A player in a list who can be ticked for deletion.</summary>
public abstract class BaseOfSelectableItem : PersonRow
{
    Toggle deleteToggle = null!;

    /// <summary>The player has set or cleared the tick.</summary>
    public event Action<bool>? Ticked;

    /// <summary>Setting it tells nobody.</summary>
    public bool IsSelected { get => deleteToggle.IsOn; set => deleteToggle.SetQuietly(value); }

    public virtual bool IsToggleSeen { get => deleteToggle.Object.ActiveSelf; set => deleteToggle.Object.SetActive(value); }

    protected override Part Leading()
    {
        deleteToggle = CheckBox().Named("Tick").Hidden();
        deleteToggle.Changed += isOn => Ticked?.Invoke(isOn);
        return deleteToggle;
    }
}
