using System.Reflection;
using System.Runtime.CompilerServices;
using VQ.Game;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Engine.Tests;

// The client's own statics. Switches, counters, hooks and instances are found by reflection, so a new window needs no line.
internal sealed partial class CleanSlate
{
    private static (FieldInfo Field, object? Value)[] statics = [];

    static partial void RememberClientState() => statics =
    [
        .. from assembly in new[] { typeof(Ui).Assembly, typeof(WorldScene).Assembly, typeof(Client).Assembly }
           from type in assembly.GetTypes()
           where !type.ContainsGenericParameters && !type.IsDefined(typeof(CompilerGeneratedAttribute))
           from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
           where !field.IsLiteral && !field.IsInitOnly
           let value = field.GetValue(null)
           where value is null or ValueType or string or Delegate
           select (field, value),
    ];

    static partial void ResetClientState()
    {
        // What is kept in collections has to be emptied by its owner.
        Skin.Reset();
        LegacyLayout.Reset();
        ItemIcons.Release();
        ActorTextures.Reset();
        ActorAssets.Clear();
        PlayerGender.ResetAll();
        ActorKinds.Reset();
        TitanIndex.Reset();
        FxQueue.Clear();
        GameLanguage.Reset();
        NetClock.Now = NetClock.DefaultNow;
        foreach (var (field, value) in statics) field.SetValue(null, value);
    }
}
