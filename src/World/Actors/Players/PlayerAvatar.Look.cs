using System.Collections;

namespace VQ.Actors;

// What it wears, by the player's items.
public sealed partial class PlayerAvatar
{
    private int lookSerial;
    private bool dressing;      // a look was asked for and is not worked out yet

    /// <summary>Whether figures show what their players wear on the back.</summary>
    public static bool DockDebug { get; set; } = true;

    /// <summary>The item on the back, 0 for none.</summary>
    public int ShoulderItem { get; private set; }

    public bool ShoulderShown => DockDebug && ShoulderItem != 0;

    /// <summary>Replaces the avatar's whole look. If several looks are set in a row, the last one counts.</summary>
    /// <param name="wearedItemIdx">Numbers of the worn items by their places, 0 for none.</param>
    /// <param name="avatar">Numbers of the costume items by their places.</param>
    public void SetLookFromItems(IEnumerable<int> wearedItemIdx, int hairType, int faceType, IEnumerable<ushort>? avatar)
    {
        dressing = true;
        ActorSystem.Run(LookRoutine([.. wearedItemIdx], hairType, faceType, [.. (avatar ?? []).Take(AvatarLook.Costumes)], ++lookSerial));
    }

    private IEnumerator LookRoutine(int[] worn, int hairType, int faceType, ushort[] costume, int serial)
    {
        try
        {
            yield return Gender.Ensure();
            var costumed = Array.Exists(costume, item => item != 0);
            if (costumed || Array.Exists(worn, item => item != 0))
            {
                yield return Db.Load("itemlist");
                if (costumed) yield return Db.Load("AvatarEquip");
                yield return Gender.EnsureModList();
            }
            if (Alive && serial == lookSerial && Gender.Ready) Dress(AvatarLook.Of(Gender, worn, hairType, faceType, costume));
        }
        finally
        {
            if (serial == lookSerial) dressing = false;
        }
    }

    private void Dress(AvatarLook look)
    {
        ShoulderItem = look.ShoulderItem;
        foreach (var slot in Enum.GetValues<PlayerPart>()) SetPart(slot, look.Parts[(int)slot]);
        SetWeapon(look.WeaponType, look.WeaponFile);
        dresses.Request([.. look.OnHead.Select(file => ModelOf(file, NodeHead)), .. look.OnBack.Select(file => ModelOf(file, NodeSpine2))]);
    }
}
