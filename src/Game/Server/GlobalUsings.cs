global using Tarvo.Game.Server;
