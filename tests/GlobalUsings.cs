global using Tarvo.Harness;
global using Tarvo.Protocol.Names;
