using static Tarvo.Game.Tutorials.TUTORIAL_GIRL_PLACING;

namespace Tarvo.Game.Tutorials.Guides;

/// <summary>Writing to everybody, and on to the megaphone.</summary>
public sealed class GlobalChatFeatureTutorial(TextInput input, Button megaphone)
    : BaseOfMainLobbyTutorial(TUTORIAL_TYPES.GLOBAL_CHAT, Menus.GlobalChat, Menus.MegaphoneMessage)
{
    protected override void SetSequences()
    {
        // The chat lies at the right edge, so the guide starts on the left.
        Add(() => Show(input, Line("TUTORIAL.GLOBAL_CHAT.TYPE_HERE", -180, -90, 275)));
        Add(() =>
        {
            Show(megaphone, Line("TUTORIAL.GLOBAL_CHAT.MEGAPHONE", -180, -90, 275));
            // The guide has just told the player to write, so the field takes the keyboard.
            input.Focus();
        }, Is(megaphone), otherwise: input.Focus);
        Add(() =>
        {
            // With the keyboard in the field, Enter would spend a megaphone. The field gets the keyboard back when the guide closes.
            GameEngine.Current.Keyboard.Focus = null;
            Pose(TUTORIAL_GIRL_POSE.HAND_UP);
            Show(Offered(Menus.MegaphoneMessage, 0), Line("TUTORIAL.GLOBAL_CHAT.MEGAPHONE_MSG", -45, -135, 350, BOTTOM_RIGHT));
        }, waitTillTrue: () => MenuManager.IsMenuShowing(Menus.MegaphoneMessage));
        Add(() => Show(Offered(Menus.MegaphoneMessage, 1), Line("TUTORIAL.GLOBAL_CHAT.MEGAPHONE_COUNT", 35, -90, 260, BOTTOM_RIGHT)));
    }

    protected override void OnCloseTutorial()
    {
        if (MenuManager.IsMenuShowing(Menus.MegaphoneMessage)) Offered(Menus.MegaphoneMessage, 0).Object!.InChildren<TextInput>()!.Focus();
    }
}
