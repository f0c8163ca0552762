using System.Security.Cryptography;

namespace Tarvo.Game.Platform;

/// <summary>What the game asks of the computer it runs on.</summary>
public static class NativeUtilsFactory
{
    const string DeviceIdKey = "device_id";

    /// <summary>Whoever knows it can sign in as this computer's guest: it is never logged or shown.</summary>
    public static string DeviceUniqueIdentifier
    {
        get
        {
            var id = PlayerPrefsUtils.GetValue(DeviceIdKey, "");
            if (id != "") return id;
            id = RandomNumberGenerator.GetHexString(32, lowercase: true);
            PlayerPrefsUtils.SetValue(DeviceIdKey, id);
            return id;
        }
    }
}
