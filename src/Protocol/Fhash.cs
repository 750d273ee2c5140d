using System.Text;

namespace Protocol;

/// <summary>The hash in an envelope. It finds damaged requests and those of another game; it proves nothing about the sender.</summary>
public static class Fhash
{
    /// <param name="key">A number that the game and its server have agreed on.</param>
    public static int Hash(ReadOnlySpan<byte> bytes, int key)
    {
        // Signed on purpose: the shifts to the right copy the sign.
        int hash = bytes.Length + key;
        for (; bytes.Length >= 4; bytes = bytes[4..])
        {
            hash += bytes[0] + 256 * bytes[1];
            hash ^= hash << 16;
            hash ^= (bytes[2] << 11) | (bytes[3] << 19);
            hash += hash >> 11;
        }
        return Stir(AddTail(hash, bytes));
    }

    /// <summary>The hash of a text in ASCII. Nothing in the game uses it.</summary>
    public static int HashString(string text, int key) => Hash(Encoding.ASCII.GetBytes(text), key);

    static int AddTail(int hash, ReadOnlySpan<byte> tail)
    {
        switch (tail.Length)
        {
            case 3:
                hash += tail[0] + 256 * tail[1];
                hash ^= hash << 16;
                hash ^= tail[2] << 18;
                return hash + (hash >> 11);
            case 2:
                hash += tail[0] + 256 * tail[1];
                hash ^= hash << 11;
                return hash + (hash >> 17);
            case 1:
                hash += tail[0];
                hash ^= hash << 10;
                return hash + (hash >> 1);
            default:
                return hash;
        }
    }

    static int Stir(int hash)
    {
        hash ^= hash << 3;
        hash += hash >> 5;
        hash ^= hash << 4;
        hash += hash >> 17;
        hash ^= hash << 25;
        return hash + (hash >> 6);
    }
}
