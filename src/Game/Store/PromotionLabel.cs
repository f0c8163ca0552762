using Tarvo.Game.Shell.Theme;

namespace Tarvo.Game.Store;

/// <summary>What the server advertises on the store's button; nothing while it has no such word.</summary>
public sealed class PromotionLabel : View
{
    Label text = null!;
    ThemeElement tag = null!;

    protected override Part[] Build() =>
        [tag = FlatTag(text = Title("", 20).Over(SharpShadow), Palette.Alert).Themed(ThemeElement.ObjectType.MainMenuLabelBestOffer)];

    protected override void OnEnable()
    {
        var settings = GameManager.OnlineGameSettings?.PromotionSettings;
        var kind = settings?.MainMenuTag ?? PromotionMainMenuTag.NONE;
        tag.Object.SetActive(kind != PromotionMainMenuTag.NONE && Enum.IsDefined(kind));
        if (!tag.Object.ActiveSelf) return;
        text.Words = T($"PROMOTION_LABEL.{kind}", kind == PromotionMainMenuTag.DISCOUNT ? settings!.Discount : settings!.MultipleCount);
    }
}
