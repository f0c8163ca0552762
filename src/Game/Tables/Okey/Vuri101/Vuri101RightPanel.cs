namespace Tarvo.Game.Tables.Okey.Vuri101;

/// <summary>What the player can do with the table in the own turn.</summary>
public sealed class Vuri101RightPanel : View
{
    /// <summary>A little more than the rack's, so that the buttons keep apart.</summary>
    public const float Height = 4 * SmallestControl + 3 * Gap;

    const float Gap = 10;

    /// <summary>Longer than usual: the answer to a move may come from far away, and mostly unlocks the same buttons again.</summary>
    const double SecondsBeforeGrey = 0.4;

    public enum Buttons { RUN_SET_OPEN_HAND, PAIR_OPEN_HAND, MELDING, MOVE_BACK }

    readonly List<(Button Button, Image Glow)> buttons = [];

    static OkeyGame101 Game => (OkeyGame101)GameManager.CurrentGame!;

    public UIRect GetButtonRects(Buttons button) => buttons[(int)button].Button.Rect;

    public void UpdateButton(Buttons button, bool isInteractable) => buttons[(int)button].Button.Interactable = isInteractable;

    /// <summary>Locks all until the next update. They still look as they did.</summary>
    public void Wait()
    {
        foreach (var (button, _) in buttons) button.Interactable = false;
    }

    /// <summary>Locks all for longer, so they turn grey.</summary>
    public void Rest()
    {
        Wait();
        foreach (var (_, glow) in buttons) glow.Object.SetActive(false);
    }

    /// <param name="isEnough">Whether the rack reaches the border. If so the button glows; if not it is grey, and a press tells why.</param>
    public void UpdateOpeningButton(Buttons button, bool isInteractable, bool isEnough)
    {
        UpdateButton(button, isInteractable);
        buttons[(int)button].Button.Object.Get<ButtonLook>()!.LooksIdle = !isEnough;
        buttons[(int)button].Glow.Object.SetActive(isEnough);
    }

    /// <summary>The last button takes back what was laid down; until something was, it gives back the neighbour's tile.</summary>
    public bool GivesBack
    {
        set
        {
            if (field == value) return;
            field = value;
            var button = buttons[(int)Buttons.MOVE_BACK].Button;
            button.Words = T(value ? "OKEY.GIVE_BACK" : "VURI101.MOVE_BACK");
            Engine.Pointer.MarkNew(button.Object);
        }
    }

    protected override Part[] Build() =>
    [
        Column(
            Action(Plates.Green, "VURI101.OPEN_RUN_SET", () => Explain(Game.OpenHandBtnClicked(isPair: false))),
            Action(Plates.Green, "VURI101.OPEN_PAIR", () => Explain(Game.OpenHandBtnClicked(isPair: true))),
            Action(Plates.Blue, "VURI101.MELD", () => Explain(Game.MeldBtnClicked())),
            Action(Plates.Orange, "VURI101.MOVE_BACK", () => Game.MoveBack())).Gaps(Gap),
    ];

    static void Explain(string key) => Game.GameInputControl.ShowNotification(key);

    Button Action(Plate plate, string key, Action action)
    {
        var glow = Panel(MoveHighlight.Glow).Named("Glow").Fill(-2, -2, -2, -2).Free().Hidden();
        glow.TakesHits = false;
        var button = Button(plate, T(key), 26).Sized(height: SmallestControl).OnClick(action).With(glow);
        button.Object.Get<ButtonLook>()!.SecondsBeforeGrey = SecondsBeforeGrey;
        buttons.Add((button, glow));
        return button;
    }
}
