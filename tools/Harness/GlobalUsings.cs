global using System.Numerics;
global using Tarvo.Engine;
global using Tarvo.Engine.UI;
global using Tarvo.Game.Foundation.Texts;
global using Tarvo.Game.Server.Connection;
global using Tarvo.Game.Shell;
global using Tarvo.LocalServer;
global using Tarvo.Protocol.Names;
