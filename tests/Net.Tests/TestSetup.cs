using System.Runtime.CompilerServices;
using Xunit;

// The clock, the transports and the deployment values belong to the whole process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace VQ.Net.Tests;

internal static class TestSetup
{
    [ModuleInitializer]
    internal static void UseKnownDeployment() => Deployment.Current = Deployment.Parse("""
        {
          "maskKey": "0102030405060708090A0B0C",
          "clientVersion": "TEST01",
          "cipher": { "levelAddend": 7, "idModulus": 251, "mapDivisor": 3, "userMask": 63, "keyMask": 31 },
          "protectionNumber": "",
          "contentKey": ""
        }
        """, "test values");
}
