/*
 * Shows a part of a screen or, when the current theme has a template under the same name, a themed
 * object laid over it. Each time it is enabled it applies the current theme, then listens for
 * later changes. Apply remembers the template in use, so an announcement that changes nothing here
 * doesn't rebuild the object.
 */
using Tarvo.Game.Settings;

namespace Tarvo.Game.Shell.Theme;

/// <summary>A piece of a screen that a theme may replace. The replacement fills the same place.</summary>
public sealed class ThemeElement(ThemeElement.ObjectType objectType, Part item) : View
{
    /// <summary>The names under which a theme has its replacements.</summary>
    public enum ObjectType
    {
        /// <summary>
        /// The member's name is the key for the lookup in a theme, so a renamed member must keep
        /// matching the key there.
        /// </summary>
        MainLobby, GameTable, Login, LoginSpade, KnockoutMap, KnockoutMatching, KnockoutMapAmulet,
        SpecialLeaderboardBackground = 12, SpecialLeaderboardDecorationBack, SpecialLeaderboardDecorationFore,
        KnockoutBottomDecorations, KnockoutMapInsideDecoration, KnockoutThrone, KnockoutCardBG, TeamMenuScrollerBG, TeamChestSliderBG,
        MoreLabelFortuneWheel, MoreLabelLoyaltyBonus, StoreLabelBestPrice, StoreLabelMostPopular, StoreLabelFirstPurchase,
        MainMenuLabelBestOffer, FortuneWheel, FortuneWheelFooter, OpportunityCard, OpportunityCardHighlight, KnockoutProfile,
        KnockoutProfileStar, LuckyChestOpen, LuckyChestClose, MoreLabelLuckyChest, LuckyChestBG, ParticleEffect,
    }

    Func<Component>? shownTemplate;
    SceneObject? themeObject;

    protected override Part[] Build() => [item];

    protected override void OnEnable()
    {
        // Catches up with a theme that was announced while this was disabled.
        Apply(ThemeController.Instance.CurrentTheme);
        Listen(ThemeController.OnThemeChange, Apply);
    }

    void Apply(ClientThemeViewModel theme)
    {
        var template = theme.IsDefault ? null : theme.GetAssetFromBundle<Func<Component>>($"{objectType}");
        // A theme that isn't ready leaves the present look alone. A ready one without this asset
        // gives null, which removes the earlier replacement and shows the item again.
        if (!theme.IsReady || template == shownTemplate) return;
        shownTemplate = template;
        themeObject?.Destroy();
        themeObject = template?.Invoke().Fill().Named($"Themed{objectType}").Object;
        themeObject?.SetParent(Object);
        // Unseen, it still gives the place its size.
        item.Object?.GetOrAdd<OpacityGroup>().Alpha = themeObject == null ? 1 : 0;
    }
}
