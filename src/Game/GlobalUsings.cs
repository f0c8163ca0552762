global using Tarvo.Game.Foundation.Enums;
global using Tarvo.Game.Foundation.Names;
global using Tarvo.Protocol;
global using Tarvo.Rules;
