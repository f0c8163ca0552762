using Tarvo.Engine.Tweens.Unused;

namespace Tarvo.Game.Widgets.Unused;

/// <summary>
/// Plays one state of a state machine and tidies up after it. Motions without one are in <see cref="Animations.AnimationUtils"/>.
/// </summary>
public static class AnimationHelper
{
    public static void PlayAnim(this StateMachine animator, string state = "")
    {
        animator.Object.SetActive(true);
        if (state != "") animator.Play(state);
    }

    public static void StopAnim(this StateMachine animator) => animator.Object.SetActive(false);

    /// <summary>Shows the object for as long as the state lasts.</summary>
    public static void PlayOnceAnim(this StateMachine animator, string state)
    {
        animator.Object.SetActive(true);
        animator.Play(state, animator.StopAnim);
    }

    /// <summary>Leaves the object as the state's end shows it.</summary>
    public static void PlayOnceAnimAfterStop(this StateMachine animator, string state, Action? onComplete = null)
    {
        animator.Enabled = true;
        animator.Play(state, () =>
        {
            animator.Enabled = false;
            onComplete?.Invoke();
        });
    }

    /// <summary>Waits for the end of a state that something else starts, then hides an object.</summary>
    public static void OnCompleteAnimation(this StateMachine animator, string state, Action? onComplete, SceneObject? closeObject = null)
    {
        animator.Ended += OnEnded;

        void OnEnded(string ended)
        {
            if (ended != state) return;
            animator.Ended -= OnEnded;
            closeObject?.SetActive(false);
            onComplete?.Invoke();
        }
    }
}
