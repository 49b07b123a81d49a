using System.Text.Json;
using System.Text.Json.Serialization;
using VQ.Engine;

namespace VQ.LocalServer;

/// <summary>Every account with its characters, kept in one file that is written whole or not at all.</summary>
public sealed class AccountBook
{
    internal static readonly JsonSerializerOptions Json = new(JsonSerializerDefaults.Web)
    {
        WriteIndented = true,
        RespectNullableAnnotations = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
    };

    private readonly string file;
    private readonly Contents all;
    private byte[] written; // what the file holds
    private bool asked;
    private Task? writing;

    private AccountBook(string file, Contents all)
    {
        this.file = file;
        this.all = all;
        written = JsonSerializer.SerializeToUtf8Bytes(all, Json);
    }

    public IReadOnlyList<Account> Accounts => all.Accounts;

    /// <summary>Data that belongs to no single account, such as guilds.</summary>
    public Sections Sections => all.Sections;

    public static AccountBook Open(string file)
    {
        if (!File.Exists(file)) return new(file, new());
        try
        {
            return new(file, JsonSerializer.Deserialize<Contents>(File.ReadAllBytes(file), Json) ?? new());
        }
        catch (JsonException e)
        {
            throw new InvalidDataException($"The accounts in {file} can't be read: {e.Message} "
                + "Mend the file, or move it away to begin without accounts.", e);
        }
    }

    public Account? Find(string name) => all.Accounts.Find(a => a.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    public Account? Find(uint index) => all.Accounts.Find(a => a.Index == index);

    public bool HasCharacter(string name) =>
        all.Accounts.Exists(a => a.Characters.Exists(c => c.Name.Equals(name, StringComparison.OrdinalIgnoreCase)));

    public void Add(Account account) => all.Accounts.Add(account);

    public void Remove(Account account) => all.Accounts.Remove(account);

    /// <summary>A new id, unique among all accounts, characters, items and skills of the book.</summary>
    public uint NewId() => ++all.LastId;

    /// <summary>True once the disk holds everything that was changed before the call. Nothing is written when nothing was.</summary>
    public async Task<bool> Save()
    {
        asked = true;
        if (writing is not { IsCompleted: false }) writing = WriteChanges();
        try
        {
            await writing;
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"[server] the accounts can't be saved in {file}: {e.Message}");
            return false;
        }
    }

    private async Task WriteChanges()
    {
        while (asked)
        {
            asked = false;
            var bytes = JsonSerializer.SerializeToUtf8Bytes(all, Json);
            if (bytes.AsSpan().SequenceEqual(written)) continue;
            await Task.Run(() => AtomicFile.Write(file, bytes, ownerOnly: true));
            written = bytes;
        }
    }

    private sealed class Contents
    {
        public uint LastId { get; set; } = 1000;
        public List<Account> Accounts { get; init; } = [];
        public Sections Sections { get; init; } = new();
    }
}
