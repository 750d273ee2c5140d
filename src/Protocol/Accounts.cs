using System.Text;

namespace Protocol;

/// <summary>An account is a secret. Its id follows from it, so a server can check a request without knowing anybody.</summary>
public static class Accounts
{
    /// <summary>Stands before the secret in the Authorization header.</summary>
    public const string Scheme = "Bearer";
    /// <summary>The environment variable with the key that may load every backup. Without it there is no such key.</summary>
    public const string OperatorKeyVariable = "QEL_OPERATOR_KEY";

    public static string IdOf(string secret) => Fingerprint.Of(Encoding.UTF8.GetBytes(secret))[..32];
}
