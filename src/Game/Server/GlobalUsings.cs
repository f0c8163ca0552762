global using Tarvo.Game.Platform;
global using Tarvo.Game.Server;
global using Tarvo.Game.Shell;
