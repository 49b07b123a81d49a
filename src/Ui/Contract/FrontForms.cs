namespace VQ.UiKit;

public sealed class LoginForm
{
    public string ServerName = "";
    public string Id = "";
    public string Password = "";

    /// <summary>Keep the login on this device.</summary>
    public bool Remember;
    public bool CanChangeServer;
}

public sealed class RegisterForm
{
    public string Id = "";
    public string Password = "";
    public string Password2 = "";
    public string Tel = "";
    public string Email = "";
}

public sealed class PasswordForm
{
    public string Id = "";
    public string OldPassword = "";
    public string NewPassword = "";
    public string NewPassword2 = "";
    public string Tel = "";
    public string Email = "";
}

/// <summary>A character in the making: what was chosen, and what there is to choose from.</summary>
public sealed class CreateForm
{
    /// <summary>The preview's head, drawn again in every frame.</summary>
    public Texture? Headshot;
    public string Name = "";
    public bool Woman;
    public int Hair;
    public int Face;
    public int Weapon;
    public int Cloth;
    public int Shoes;
    public string[] WeaponNames = [];
    public string[] ClothNames = [];
    public string[] ShoeNames = [];
    public int HairCount;
    public int FaceCount;
}
