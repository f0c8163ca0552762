namespace Tarvo.Game.Look;

/// <summary>Gives the button or toggle beside it a sound. A toggle sounds only when it turns on.</summary>
public sealed class SoundInteractable(SOUNDS sound = SOUNDS.BUTTON_CLICK) : Component
{
    public SOUNDS Sound { get; set; } = sound;

    protected override void OnEnable()
    {
        if (Object.Get<Button>() is { } button) button.Clicked += PlaySound;
        else if (Object.Get<Toggle>() is { } toggle) toggle.Changed += PlaySound;
    }

    protected override void OnDisable()
    {
        if (Object.Get<Button>() is { } button) button.Clicked -= PlaySound;
        else if (Object.Get<Toggle>() is { } toggle) toggle.Changed -= PlaySound;
    }

    void PlaySound() => AudioManager.Play(Sound);

    // A choice that code makes is silent.
    void PlaySound(bool isOn)
    {
        if (isOn && Engine.Pointer.WasReleased && Engine.Pointer.Target?.IsIn(Object) == true) PlaySound();
    }
}
