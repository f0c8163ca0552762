/*
 * Names the tags that callers hand to Logger, which drops a line unless LoggerConfigs lists a tag
 * of exactly the same text.
 */
namespace Tarvo.Game.Foundation.Logging;

public static class LOG_TAGS
{
    public const string PAYMENT = "PAYMENT";
    public const string ADS = "ADS";
    public const string SFS_DATA_OUT = "SFS_DATA_OUT";
    public const string SFS_DATA_IN = "SFS_DATA_IN";
    public const string GAME = "GAME";
    public const string EXTENSION = "EXTENSION";
    public const string GENERAL = "GENERAL";
    public const string VOICE_CHAT = "VOICE_CHAT";
}
