/*
 * Checks the packed target list in both directions: requests, decoded hits with their optional
 * values, and the size limit.
 */
using Xunit;

namespace VQ.Net.Tests;

public class TargetListTests
{
    /// <summary>
    /// A bare entry takes 7 bytes: target, flags and kind. Two of them give the length 0E.
    /// </summary>
    [Fact]
    public void A_request_names_its_targets() =>
        Assert.Equal("0E00" + "05000000000000" + "09000000000000", Bytes.Of(CTargetList.ForRequest([5, 9])));

    [Fact]
    public void Values_follow_their_flags_in_the_servers_order()
    {
        // Every flag, values 1 to 9; then an entry that announces damage which is not there.
        var values = string.Concat(Enumerable.Range(1, 9).Select(i => $"{i:X2}000000"));
        // The thirteen flag bits stand for nine values and four yes-or-no results. The first entry
        // takes 7 + 9 * 4 = 43 bytes; the second lacks its damage and is dropped, hence the single
        // hit.
        var list = new CTargetList { Buf = Convert.FromHexString("07000000" + "FF1F" + "20" + values + "08000000" + "1000" + "00") };

        var hit = Assert.Single(list.Decode());
        Assert.Equal((7u, 0x1FFF, 0x20), (hit.TargetID, hit.TargetFlag, hit.TargetKind));
        uint[] read = [hit.RealDamage, hit.ShieldDamage, hit.CounterDamage, hit.HealLife, hit.RechargeNaeryuk,
            hit.StunTime, hit.Vampiric_Life, hit.Vampiric_Naeryuk, hit.TitanObsorbDamage];
        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 8, 9], read);
        Assert.True(hit.Critical);
        Assert.True(hit.Dodge);
        Assert.True(hit.DispelFromEvil);
        Assert.True(hit.Decisive);
        Assert.Equal(list.Buf[..43], CTargetList.Encode([hit]).Buf);
    }

    /// <summary>
    /// The announced length 0x2328 is 9000.
    /// </summary>
    [Fact]
    public void No_more_than_8192_bytes_are_taken() =>
        Assert.Equal(8192, Bytes.Read<CTargetList>("2823" + new string('0', 2 * 9000)).Record.Count);
}
