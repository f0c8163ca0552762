using System.Reflection;
using System.Runtime.CompilerServices;

namespace Tarvo.Game.Shell;

/// <summary>The classes of all screens.</summary>
static class MenuCatalog
{
    static readonly Dictionary<(Menus, int Variant), Type> types = (
        from type in typeof(MenuCatalog).Assembly.GetTypes()
        let entry = type.GetCustomAttribute<MenuAttribute>()
        where entry != null
        select ((entry.Menu, entry.Variant), type)).ToDictionary();

    /// <summary>Compiles the code of the screens, a share in each step, and tells how much is done.</summary>
    public static IEnumerable<float> Prepare()
    {
        const int steps = 8;
        const BindingFlags own =
            BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;
        var methods = types.Values.SelectMany(type => type.GetMethods(own)).Where(method => !method.ContainsGenericParameters).ToArray();
        for (var step = 0; step < steps; step++)
        {
            for (var i = step; i < methods.Length; i += steps) RuntimeHelpers.PrepareMethod(methods[i].MethodHandle);
            yield return (step + 1f) / steps;
        }
    }

    /// <summary>None where no class carries the value.</summary>
    public static BaseOfMenu? Create(Menus menu)
    {
        var type = types.GetValueOrDefault((menu, menu == Menus.MainLobby ? LobbyVariant() : 0)) ?? types.GetValueOrDefault((menu, 0));
        return type == null ? null : (BaseOfMenu)Activator.CreateInstance(type)!;
    }

    static int LobbyVariant()
    {
        try
        {
            return RemoteConfigManager.GetConfig(RemoteConfigKeys.MAIN_MENU, 0);
        }
        catch (Exception e)
        {
            GameEngine.Current.Log.Exception(e);
            return 0;
        }
    }
}
