using System.Buffers;
using Org.BouncyCastle.Crypto.Engines;
using Org.BouncyCastle.Crypto.Modes;
using Org.BouncyCastle.Crypto.Paddings;
using Org.BouncyCastle.Crypto.Parameters;

namespace KRT.Common;

/// <summary>
/// DES in CBC mode, the slowest step of a save. A block depends only on those before it, so this keeps the last text in both forms
/// and enciphers the next one from its first change on.
/// </summary>
internal sealed class KRTSaveCipher
{
    private const int BLOCK_SIZE = 8;

    // The cipher only keeps curious eyes off the values. Every save depends on this key.
    private static readonly byte[] s_key = MakeKey();

    private readonly ArrayBufferWriter<byte> _plain = new();
    private byte[] _enciphered = [];

    /// <summary>The answer holds until the next call.</summary>
    public ReadOnlySpan<byte> Encipher(ReadOnlySpan<byte> plain)
    {
        int kept = plain.CommonPrefixLength(_plain.WrittenSpan) / BLOCK_SIZE * BLOCK_SIZE;
        _plain.ResetWrittenCount();
        if (_enciphered.Length < plain.Length + BLOCK_SIZE)
            Array.Resize(ref _enciphered, plain.Length + plain.Length / 4 + BLOCK_SIZE);
        byte[] chainedTo = kept == 0 ? s_key : _enciphered[(kept - BLOCK_SIZE)..kept];
        int written = Create(forEncryption: true, chainedTo).DoFinal(plain[kept..], _enciphered.AsSpan(kept));
        _plain.Write(plain);
        return _enciphered.AsSpan(0, kept + written);
    }

    /// <summary>Keeps the array; throws when it does not decipher.</summary>
    public byte[] Decipher(byte[] enciphered)
    {
        byte[] plain = Create(forEncryption: false, s_key).DoFinal(enciphered);
        _enciphered = enciphered;
        _plain.ResetWrittenCount();
        _plain.Write(plain);
        return plain;
    }

    private static PaddedBufferedBlockCipher Create(bool forEncryption, byte[] initializationVector)
    {
        var cipher = new PaddedBufferedBlockCipher(new CbcBlockCipher(new DesEngine()), new Pkcs7Padding());
        cipher.Init(forEncryption, new ParametersWithIV(new KeyParameter(s_key), initializationVector));
        return cipher;
    }

    private static byte[] MakeKey()
    {
        byte[] bytes = "feltW0od"u8.ToArray(), key = [.. bytes];
        key[1] = (byte)(bytes[6] + 3);
        key[3] = (byte)(bytes[0] + 7);
        key[4] = (byte)(bytes[2] + 1);
        key[7] = (byte)(bytes[5] + 9);
        return key;
    }
}
