global using Tarvo.Harness;
global using Tarvo.Harness.Steps;
global using Tarvo.Protocol.Names;
global using Xunit;
