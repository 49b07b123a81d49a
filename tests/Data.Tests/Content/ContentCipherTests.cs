/*
 * Checks the ChaCha20 key stream against a known vector and the platform's own cipher, and the
 * file format built on it by round trips, damaged markers and a missing key. The cipher tests fill
 * the 16 words of the state by hand: four of constants, eight of key, one block counter and three
 * of nonce.
 */
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
using System.Security.Cryptography;
using VQ.Net;

namespace VQ.Data.Tests;

public class ContentCipherTests
{
    [Fact]
    public void The_first_block_is_number_0()
    {
        // The standard's first test vector: key and nonce of zeros.
        var state = new uint[16];
        "expand 32-byte k"u8.CopyTo(MemoryMarshal.AsBytes(state.AsSpan()));
        // The data is zero, so the XOR leaves the bare key stream, here written over its own
        // input. 64 bytes are exactly one block, and the counter in word 12 is still 0.
        var stream = new byte[64];
        ChaCha20.Xor(state, stream, stream);
        Assert.StartsWith("76b8e0ada0f13d90405d6ae55386bd28bdd219b8a08ded1aa836efcc8b770dc7", Convert.ToHexStringLower(stream));
    }

    /// <summary>
    /// Blocks have 64 bytes. The lengths give less than one block, one block and a byte, exactly 24
    /// blocks, and 78 blocks with 8 bytes left over.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(65)]
    [InlineData(1536)]
    [InlineData(5000)]
    public void Every_vector_width_agrees_with_the_platform(int length)
    {
        var key = RandomNumberGenerator.GetBytes(32);
        var nonce = RandomNumberGenerator.GetBytes(12);
        var plain = RandomNumberGenerator.GetBytes(length);
        byte[] expected = new byte[length], actual = new byte[length];
        if (!ChaCha20Poly1305.IsSupported) return; // before Windows 11 there is nothing to agree with
        // Only the encrypted bytes are compared; the 16 bytes of the tag are dropped.
        new ChaCha20Poly1305(key).Encrypt(nonce, plain, expected, new byte[16]);

        var state = new uint[16];
        "expand 32-byte k"u8.CopyTo(MemoryMarshal.AsBytes(state.AsSpan()));
        key.CopyTo(MemoryMarshal.AsBytes(state.AsSpan(4)));
        // The platform spends block 0 on the key of its tag, so its data starts with block 1.
        state[12] = 1;      // where the platform begins
        nonce.CopyTo(MemoryMarshal.AsBytes(state.AsSpan(13)));
        ChaCha20.Xor<Vector128<uint>, Lanes128>(state, plain, actual);
        Assert.Equal(expected, actual);
        // The same state is used again, so Xor must not leave an advanced counter in it.
        ChaCha20.Xor<Vector256<uint>, Lanes256>(state, plain, actual);
        Assert.Equal(expected, actual);
        ChaCha20.Xor<Vector512<uint>, Lanes512>(state, plain, actual);
        Assert.Equal(expected, actual);
    }

    [Fact]
    public void A_file_reads_the_same_whole_and_in_slices()
    {
        // Not a multiple of 64, so the last block is a partial one.
        var plain = RandomNumberGenerator.GetBytes(300_001);
        var file = ContentCipher.Encrypt(plain);
        Assert.Equal(plain, ContentCipher.Decrypt(file));
        byte[]? sliced = null;
        TableFiles.Run(ContentCipher.DecryptSliced(file, b => sliced = b));
        Assert.Equal(plain, sliced);
        // A file cut after 20 bytes still has its whole header, but no content.
        Assert.Empty(ContentCipher.Decrypt(file[..20]));
    }

    [Fact]
    public void Only_the_whole_marker_counts()
    {
        var file = ContentCipher.Encrypt([]);
        Assert.True(ContentCipher.IsEncrypted(file));
        Assert.False(ContentCipher.IsEncrypted(file[..19]));
        // A single changed bit in the marker makes it an ordinary file.
        file[7] ^= 1;
        Assert.False(ContentCipher.IsEncrypted(file));
        Assert.False(ContentCipher.IsEncrypted(null));
    }

    [Fact]
    public void Without_a_key_the_error_says_where_it_belongs()
    {
        var deployment = Deployment.Current;
        // Encrypted while the key is still there, so that only Decrypt can fail below.
        var file = ContentCipher.Encrypt([1]);
        Deployment.Current = new()
        {
            MaskKey = deployment.MaskKey,
            ClientVersion = deployment.ClientVersion,
            Cipher = deployment.Cipher,
            ProtectionNumber = "",
            ContentKey = [],
        };
        try
        {
            Assert.Contains("contentKey", Assert.Throws<InvalidDataException>(() => ContentCipher.Decrypt(file)).Message);
        }
        finally
        {
            // The deployment is shared by the whole process; tests that run later need the key
            // again.
            Deployment.Current = deployment;
        }
    }
}
