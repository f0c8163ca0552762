global using Tarvo.Game.Foundation;
global using Tarvo.Game.Foundation.Configs;
global using Tarvo.Game.Foundation.Enums;
global using Tarvo.Game.Foundation.Logging;
global using Tarvo.Game.Foundation.Names;
global using Tarvo.Game.Foundation.Storage;
global using Tarvo.Game.Foundation.Timers;
global using Tarvo.Game.Foundation.Utils;
global using Timer = Tarvo.Game.Foundation.Timers.Timer;
