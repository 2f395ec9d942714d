using System.Buffers;
using Org.BouncyCastle.Crypto.Engines;
using Org.BouncyCastle.Crypto.Modes;
using Org.BouncyCastle.Crypto.Paddings;
using Org.BouncyCastle.Crypto.Parameters;

namespace KRT.Common;

/// <summary>
/// The save's cipher, DES in CBC mode, is the slowest step of saving. A block depends only on earlier ones, so the last plaintext and
/// ciphertext are kept and encryption restarts at the first changed block.
/// </summary>
internal sealed class KRTSaveCipher
{
    private const int BLOCK_SIZE = 8;

    // The cipher only deters casual reading. Every existing save depends on this key.
    private static readonly byte[] s_key = MakeKey();

    private readonly ArrayBufferWriter<byte> _plain = new();
    private byte[] _enciphered = [];

    /// <summary>The result is valid until the next call.</summary>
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

    /// <summary>Takes ownership of the array. Throws if it cannot be decrypted.</summary>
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
