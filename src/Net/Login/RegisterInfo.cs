/*
 * Carries the account fields for a registration, each starting as an empty string rather than
 * null.
 */
namespace VQ.Net;

/// <summary>A new account.</summary>
public sealed class RegisterInfo
{
    public string Id { get; set; } = "";
    public string Password { get; set; } = "";
    public string Tel { get; set; } = "";
    public string Email { get; set; } = "";
    public string Mac { get; set; } = "";
}
