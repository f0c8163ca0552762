namespace Tarvo.Protocol.Names;

/// <summary>News channels that a screen subscribes to.</summary>
public enum InformerChannels { SLOT_MACHINE, GLOBAL_CHAT, PLINKO_ONLINE }
