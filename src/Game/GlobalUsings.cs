global using Tarvo.Engine;
global using Tarvo.Protocol;
global using Tarvo.Rules;
