/*
 * Checks how TextureCache shares, limits and drops texture loads. The test class is itself the
 * cache's IMapIO: its LoadTexture is a coroutine that Tick advances, and it counts the loads,
 * while Acquire notes what each user is told. xUnit makes a new instance for each test, so these
 * records start empty.
 */
using System.Collections;

namespace VQ.Game.Tests.World;

public sealed class TextureCacheTests : IMapIO
{
    private readonly Dictionary<string, int> loads = [];
    private readonly List<string> heard = [];
    private readonly TextureCache cache;
    private int frames = 2;     // that each load takes

    public TextureCacheTests() => cache = new TextureCache(this) { FrameBudgetMs = float.PositiveInfinity };

    public IEnumerator ReadBytes(string rel, Action<byte[]?> done) => throw new NotSupportedException();

    /// <summary>
    /// Being an iterator, it runs nothing until its first step, so the count shows loads that have
    /// begun and not those that wait. "missing" reports null, whereas "broken" throws and never
    /// calls done.
    /// </summary>
    public IEnumerator LoadTexture(string rel, bool readable, Action<Texture2D?> done)
    {
        loads[rel] = loads.GetValueOrDefault(rel) + 1;
        for (var i = 1; i < frames; i++) yield return null;
        if (rel == "broken") throw new InvalidOperationException("on purpose");
        done(rel == "missing" ? null : new Texture2D(4, 4, readable: readable) { Name = rel });
    }

    private void Acquire(string rel, bool readable = false) =>
        cache.Acquire(rel, readable, texture => heard.Add($"{rel}:{texture?.Name ?? "none"}"));

    private void Tick(int count)
    {
        for (var i = 0; i < count; i++) cache.Tick();
    }

    [Fact]
    public void All_users_share_one_load_and_the_last_one_takes_the_texture_with_him()
    {
        var before = Texture.Loaded.Count;
        Acquire("a");
        Acquire("a");
        Acquire("a", readable: true);
        Tick(2);
        Assert.Equal(["a:a", "a:a", "a:a"], heard);
        // Readable and unreadable copies are separate entries: three users make two loads.
        Assert.Equal((2, 2, 2), (cache.Requested, cache.Loaded, loads["a"]));
        cache.Release("a", false);
        Assert.Equal(before + 2, Texture.Loaded.Count);
        cache.Release("a", false);
        cache.Release("a", true);
        Assert.Equal(before, Texture.Loaded.Count);
    }

    [Fact]
    public void A_texture_that_is_released_early_is_neither_reported_nor_kept()
    {
        var before = Texture.Loaded.Count;
        Acquire("never started");
        cache.Release("never started", false);
        Acquire("running");
        Tick(1);
        // The load is already under way and still finishes its steps; its texture must then be
        // destroyed, not handed out.
        cache.Release("running", false);
        Tick(3);
        Assert.Equal(["running"], loads.Keys);
        Assert.Empty(heard);
        Assert.Equal((0, before), (cache.Pending, Texture.Loaded.Count));

        Acquire("cleared");
        Tick(1);
        cache.Clear();
        Tick(3);
        Assert.Empty(heard);
        Assert.Equal((0, before), (cache.Pending, Texture.Loaded.Count));
    }

    [Fact]
    [LogsErrors("on purpose", "a user's own fault")]
    public void A_failure_is_told_and_remembered_until_its_last_user_has_gone()
    {
        cache.Acquire("missing", false, _ => throw new InvalidOperationException("a user's own fault"));
        Acquire("missing");
        Acquire("broken");
        Tick(4);
        // No Tick follows before the check, so a remembered failure is reported from within
        // Acquire.
        Acquire("missing");
        Assert.Equal(["broken:none", "missing:none", "missing:none"], heard.Order());
        Assert.Equal(["broken", "missing"], cache.FailedFiles.Order());

        // Three users asked for it, the one whose callback threw included, so three releases
        // forget the failure and the next request loads again.
        for (var i = 0; i < 3; i++) cache.Release("missing", false);
        Acquire("missing");
        Tick(2);
        Assert.Equal(2, loads["missing"]);
    }

    [Fact]
    public void Only_so_many_load_at_a_time_and_a_short_budget_reaches_all_of_them()
    {
        frames = 9;
        cache.FrameBudgetMs = -1;       // one step a frame
        for (var i = 0; i < 9; i++) Acquire($"t{i}");
        // 64 steps shared by 8 loads are 8 each, one short of the 9 they need, and the ninth load
        // has not begun. In the next 8 ticks it may take a turn once a place is free, hence 7 or
        // 8.
        Tick(8 * 8);
        Assert.Equal((8, 0), (loads.Count, heard.Count));
        Tick(8);
        Assert.InRange(heard.Count, 7, 8);      // each got its turn
        Tick(20);
        Assert.Equal(9, heard.Count);
    }
}
