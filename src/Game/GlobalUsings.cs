global using Tarvo.Engine;
global using Tarvo.Game.Foundation;
global using Tarvo.Game.Foundation.Enums;
global using Tarvo.Game.Foundation.Names;
global using Tarvo.Protocol;
global using Tarvo.Rules;
