/*
 * Compiles a type whose extern method names a library that does not exist; any exception from
 * Precompiler.Compile fails the test.
 */
using System.Runtime.InteropServices;
using Tarvo.App;

namespace Tarvo.Tests.App;

public sealed class PrecompilerTests
{
    [Fact]
    public void Code_for_another_system_is_compiled_without_that_systems_libraries() => Precompiler.Compile(typeof(OtherSystem));

    static class OtherSystem
    {
        public static void Use() => Call();

        [DllImport("a library of another system")] static extern void Call();
    }
}
