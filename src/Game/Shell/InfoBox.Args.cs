namespace Tarvo.Game.Shell;

partial class InfoBox
{
    public enum PANEL_TYPE { NORMAL, SMALL }
    public enum BTN_COLORS { GREEN, RED, GREY, BLUE }

    /// <summary>A dialog of two texts, by their keys.</summary>
    public static Args Say(string titleKey, string messageKey, params object?[] arguments) =>
        new() { Title = Localization.GetText(titleKey), Message = Localization.GetText(messageKey, arguments) };

    /// <summary>
    /// The texts are in the player's language and never read as markup. Each button closes the dialog first.
    /// While another one is open it waits: what the server says comes only once.
    /// </summary>
    public sealed record Args : IQueuedArgs
    {
        public string Title { get; init; } = "";
        public string Message { get; init; } = "";
        public TextAlign MessageTextAligment { get; init; } = TextAlign.Center;
        public PANEL_TYPE PanelType { get; init; }

        /// <summary>Shown above the message.</summary>
        public VectorSprite? Image { get; init; }

        /// <summary>Empty for the usual word.</summary>
        public string OkBtnText { get; init; } = "";
        public BTN_COLORS OkBtnColor { get; init; } = BTN_COLORS.GREEN;
        public Action? OkBtnClickAction { get; init; }

        /// <summary>OK gives up something that won't come back, so Enter cancels.</summary>
        public bool IsOkIrreversible { get; init; }

        public bool IsCancelBtnEnable { get; init; }
        public string CancelBtnText { get; init; } = "";
        public BTN_COLORS CancelBtnColor { get; init; } = BTN_COLORS.RED;
        public Action? CancelBtnClickAction { get; init; }

        /// <summary>Whether Escape presses Cancel although it does more than close.</summary>
        public bool IsCancelHarmless { get; init; }

        /// <summary>Puts OK on the left.</summary>
        public bool ReverseButtonPositions { get; init; }

        public bool IsCloseBtnEnable { get; init; }
        public Action? CloseBtnClickAction { get; init; }
    }
}
