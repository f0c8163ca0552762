/*
 * Maps each menu value and variant to its class, found once by reflection; Create, the default
 * Factory of MenuManager, makes a new instance at each call.
 */
using System.Reflection;

namespace Tarvo.Game.Shell;

/// <summary>The classes of all screens.</summary>
static class MenuCatalog
{
    /// <summary>
    /// Two classes with the same menu and variant would make ToDictionary throw.
    /// </summary>
    static readonly Dictionary<(Menus, int Variant), Type> types = (
        from type in typeof(MenuCatalog).Assembly.GetTypes()
        let entry = type.GetCustomAttribute<MenuAttribute>()
        where entry != null
        select ((entry.Menu, entry.Variant), type)).ToDictionary();

    /// <summary>None where no class carries the value.</summary>
    public static BaseOfMenu? Create(Menus menu)
    {
        var variant = menu == Menus.MainLobby ? RemoteConfigManager.GetConfig(RemoteConfigKeys.MAIN_MENU, 0) : 0;
        var type = types.GetValueOrDefault((menu, variant)) ?? types.GetValueOrDefault((menu, 0));
        return type == null ? null : (BaseOfMenu)Activator.CreateInstance(type)!;
    }
}
