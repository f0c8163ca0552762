global using Tarvo.Engine;
global using Tarvo.Engine.UI;
global using Tarvo.Protocol;
global using Tarvo.Protocol.Names;
global using Tarvo.Rules;
