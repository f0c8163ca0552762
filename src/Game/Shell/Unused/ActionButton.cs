using Tarvo.Game.Shell.Links;

namespace Tarvo.Game.Shell.Unused;

/// <summary>Has a button follow one of the server's action links. Without a link the button is hidden.</summary>
public sealed class ActionButton(Button button) : Component
{
    Action? follow;

    /// <summary>Runs after the link.</summary>
    public Action? AdditionalAction { get; set; }

    public string? ActionAsJson { set => Follow(string.IsNullOrEmpty(value) ? null : () => SFSActions.Execute(value)); }

    public SFSObject? ActionAsSFS { set => Follow(value == null ? null : () => SFSActions.Execute(value)); }

    protected override void OnAttach()
    {
        Follow(null);
        button.Clicked += () =>
        {
            follow?.Invoke();
            AdditionalAction?.Invoke();
        };
    }

    void Follow(Action? link)
    {
        follow = link;
        button.Object.SetActive(link != null);
    }
}
