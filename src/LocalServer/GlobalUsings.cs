global using Tarvo.Protocol;
global using Tarvo.Protocol.Names;
global using Tarvo.Rules;
