namespace Tarvo.Protocol.Names;

public enum ChestTypes { LUCKY_CHEST, HIDDEN_CHEST }

/// <summary>How a chest is opened.</summary>
public enum ChestOpenType { REWARDED_VIDEO, TARVO_MONEY, FREE }

/// <summary>How a step of the chain is claimed.</summary>
public enum ClaimType { RewardedVideo, TarvoMoney, Free }
