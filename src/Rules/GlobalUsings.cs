global using static Tarvo.Protocol.Names.ServerGameCmds;
