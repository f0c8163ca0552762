global using Tarvo.Protocol.Names;
