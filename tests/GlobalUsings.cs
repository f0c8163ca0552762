global using Tarvo.Harness;
global using Tarvo.Protocol.Names;
global using Xunit;
