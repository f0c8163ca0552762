namespace Tarvo.Game.Foundation.Configs;

/// <summary>Where a build is published.</summary>
public enum STORES
{
    AMAZON_STORE = 1, APPLE_STORE = 8, GOOGLE_PLAY = 11, FACEBOOK_STORE = 17, WINDOWS_STORE = 20, APP_GALLERY = 21,
}

/// <summary>The apps that share this client.</summary>
public enum TARVO_APP { BATAK = 1, VURI101, OKEY, PISTI, TARVO, SPADES }
