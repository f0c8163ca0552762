using System.Globalization;

namespace Tarvo.Game.Foundation;

/// <summary>
/// Reads the variables of users, rooms and buddies: <c>user.TryToGetOrDefault(UserVariableNames.COIN, 0L)</c>.
/// Where messages are strict about types, variables convert: "42" reads as 42, and 7.5 as 8.
/// </summary>
public static class UserVariableUtils
{
    public static M TryToGetOrDefault<M>(this SFSRecord? source, string key, M defaultVal)
    {
        if (source != null) return source.Variable(key).TryToGetOrDefault(defaultVal);
        GameEngine.Current.Log.Error("User is null");
        return defaultVal;
    }

    /// <summary>A variable that is there but holds nothing gives zero or none, not the default.</summary>
    public static M TryToGetOrDefault<M>(this SFSVariable? userVariable, M defaultVal)
    {
        if (userVariable == null) return defaultVal;
        var log = GameEngine.Current.Log;
        try
        {
            switch (userVariable.Type)
            {
                case SFSVariableType.NULL: return default!;
                case SFSVariableType.BOOL: return To<M>(userVariable.Value.AsBool);
                case SFSVariableType.DOUBLE: return To<M>(userVariable.Value.AsDouble);
                case SFSVariableType.STRING: return To<M>(userVariable.Value.Boxed as string ?? "");
                case SFSVariableType.OBJECT: return To<M>(userVariable.Value.Boxed as SFSObject);
                case SFSVariableType.ARRAY: return To<M>(userVariable.Value.Boxed as SFSArray);
                // The server has no long: an amount beyond an int comes as an INT that holds a double.
                case SFSVariableType.INT when typeof(M) == typeof(long) && userVariable.Value.Type == SFSType.Double:
                    return To<M>((long)userVariable.Value.AsDouble);
                case SFSVariableType.INT: return To<M>(userVariable.Value.AsInt);
                default:
                    log.Error($"GetVariable Type is not supported :{userVariable.Type}");
                    return defaultVal;
            }
        }
        catch (Exception e)
        {
            log.Error($"Exception while getting variable: {userVariable.Name} with type: {userVariable.Type}");
            log.Exception(e);
            return defaultVal;
        }
    }

    static M To<M>(object? value) => (M)Convert.ChangeType(value, typeof(M), CultureInfo.InvariantCulture)!;
}
