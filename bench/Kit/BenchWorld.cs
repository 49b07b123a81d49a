/*
 * Runs the client's game state, world and optional HUD on messages made up here, so that benches
 * can time them. The constructor points process-wide hooks (clock, map and actor files, tables,
 * content folder) at made-up sources and Dispose undoes that, so two such worlds at once would
 * disturb each other. Enter comes before Walk and Strike, because its first message brings about
 * Game.World and it waits until the map is ready. Messages go through ReceiveFromServer into the
 * client's packet handling, and time stands still until Tick, Frame or RunHiddenFrame adds
 * seconds.
 */
using System.Collections;
using System.Text;
using VQ.Actors;
using VQ.Data;
using VQ.Engine;
using VQ.Game.Hud;
using VQ.Game.Sync;
using VQ.Game.Systems;
using VQ.Net;
using VQ.SampleContent;
using VQ.World;

/// <summary>A hero among monsters and players on a made-up map, with a server that says what the bench says.</summary>
internal sealed class BenchWorld : IDisposable
{
    /// <summary>
    /// Monsters count up from 100 and players from 500, so more than 400 monsters would take the
    /// players' numbers.
    /// </summary>
    public const uint Hero = 1, FirstMonster = 100, FirstPlayer = 500;
    /// <summary>
    /// The wolf's number ties three things together: its row in monsterlist, the kind in AddMonster
    /// and the key in the index that Figures serves.
    /// </summary>
    private const int Map = 5, Wolf = 44;
    /// <summary>
    /// Half the side of the map: 3 chunks of 128 m make 384 m, so the middle is at 192 m. It has to
    /// change together with the size given to BenchMap.
    /// </summary>
    private const ushort Middle = 19200;    // cm

    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("vq-bench");
    /// <summary>
    /// This and the clock below are read by initializers, which run before the constructor's body
    /// replaces them, so Dispose can put the earlier ones back.
    /// </summary>
    private readonly IMapIO io = MapLoader.IO;
    private readonly Func<double> clock = Clock.Source;
    private double now = Clock.Real;
    private Random random = new();

    /// <param name="monsters">Number of monsters around the hero, all of them in view like the players.</param>
    public BenchWorld(int monsters, int players, bool withHud = false)
    {
        (Monsters, Players) = (monsters, players);
        Clock.Source = () => now;
        Settings.FileName = "";
        File.WriteAllText(Path.Combine(folder.FullName, "content.json"),
            $$"""{"format": "vq-content", "formatVersion": 1, "version": "1", "files": [{"path": "{{Content.MapPack(Map)}}", "sha256": "{{new string('0', 64)}}", "size": 1}]}""");
        // Both the file and this argument must be in place before Content.OnLoad, which is to find
        // the folder through them.
        StartOptions.Arguments = ["-vqcontent", folder.FullName];
        Content.OnLoad();
        MapLoader.IO = new BenchMap(3);
        ActorIO.IO = new Figures(ActorBench.Model());
        // Every table gets an empty version first and the wolf's row follows. The other way round,
        // the empty monsterlist would come last. The builds below need all of them stored.
        foreach (var none in TableFiles.Names) Db.Store(Db.Parse(none, """{"data": []}"""));
        Db.Store(Db.Parse("monsterlist", $$"""{"data": [["{{Wolf}}", "wolf", "", "1", "", "", "wolf", "1", "", "", "40", "1000", "0", "", "120", "", "", "", "", "", "", "", "", "", "100", "300", "300"]]}"""));
        GameTables.Build();
        ItemDb.Build();
        SkillDb.Build();
        Boot.Root = new Node("VQ");
        Hud = withHud ? new HudUxel() : null;
        Sync = WorldSync.Create(Hud, null);
    }

    public int Monsters { get; }

    public int Players { get; }

    public HudUxel? Hud { get; }

    public WorldSync Sync { get; }

    public GameClient Game { get; } = new(GameLookups.All);

    /// <summary>Enters the world, or the next map.</summary>
    public void Enter()
    {
        random = new Random(1);     // all actors at the same places as the last time
        ReceiveFromServer(MP.USERCONN, P.MP_USERCONN_GAMEIN_ACK, new SEND_HERO_TOTALINFO
        {
            BaseObjectInfo = { dwObjectID = Hero },
            ChrTotalInfo = { Life = 1000, MaxLife = 1000 },
            SendMoveInfo = { CurPos = new(Middle, Middle) },
        });
        // The server names the map only on the way there.
        Game.World!.MapNum = Map;
        Sync.Enter(Game, Game.World);
        for (uint i = 0; i < Monsters; i++) AddMonster(FirstMonster + i);
        for (uint i = 0; i < Players; i++)
            ReceiveFromServer(MP.USERCONN, P.MP_USERCONN_CHARACTER_ADD, new SEND_CHARACTER_TOTALINFO
            {
                BaseObjectInfo = { dwObjectID = FirstPlayer + i, ObjectName = $"Player {i}" },
                MoveInfo = { CurPos = Somewhere() },
            });
        while (Sync is { Ready: false, Error: null } || !WorldScene.I!.Map!.Settled) RunHiddenFrame(0.02);
        // An error ends the wait for Ready too, so it has to be told apart here. The map must have
        // settled in either case.
        if (Sync.Error != null) throw new InvalidOperationException(Sync.Error);
        Hud?.Show(true);
        // Lets 1.2 seconds of game time pass, so that the first frames after entering stay out of
        // what a bench measures next.
        for (var i = 0; i < 60; i++) RunHiddenFrame(0.02);
    }

    /// <summary>Runs a frame without showing it.</summary>
    public void RunHiddenFrame(double seconds)
    {
        Tick(seconds);
        Scene.Step();
        Scene.EndFrame();
    }

    public void Frame(double seconds)
    {
        now += seconds;
        GameLoop.Frame();
    }

    /// <summary>Advances the clock without running a frame.</summary>
    public void Tick(double seconds)
    {
        now += seconds;
        Clock.Tick();
    }

    public void AddMonster(uint monster) => ReceiveFromServer(MP.USERCONN, P.MP_USERCONN_MONSTER_ADD, new SEND_MONSTER_TOTALINFO
    {
        BaseObjectInfo = { dwObjectID = monster },
        TotalInfo = { MonsterKind = Wolf, Life = 1000 },
        MoveInfo = { CurPos = Somewhere(), KyungGongIdx = 2 },
    });

    public void Walk(uint id)
    {
        // The walk starts where the client has the actor now, so it doesn't jump. An id that the
        // world doesn't know is ignored.
        if (Game.World!.Find(id) is { } o)
            ReceiveFromServer(MP.MOVE, P.MP_MOVE_ONETARGET,
                new MOVE_ONETARGETPOS_FROMSERVER { dwObjectID = id, sPos = o.Position, tPos = Somewhere() });
    }

    /// <summary>Lets one actor strike another.</summary>
    public void Strike(uint from, uint to)
    {
        // The blow's number comes from the striker, 7100 for monster 100. It is removed at once
        // under the same number, so the same actor can strike again without two blows sharing it.
        var blow = new MSG_SKILLOBJECT_ADD
        {
            SkillObjectInfo = new() { SkillObjectIdx = 7000 + from, Operator = from, SkillIdx = 1, SkillLevel = 1, MainTarget = new(to) },
            bCreate = true,
            TargetList = CTargetList.Encode([new() { TargetID = to, TargetFlag = TARGET_FLAG.LIFEDAMAGE, RealDamage = 1 }]),
        };
        ReceiveFromServer(MP.SKILL, P.MP_SKILL_SKILLOBJECT_ADD, blow);
        ReceiveFromServer(MP.SKILL, P.MP_SKILL_SKILLOBJECT_REMOVE, new MSG_DWORD { dwData = 7000 + from });
    }

    public void ReceiveFromServer(int category, int protocol, IWireStruct body) =>
        Game.OnPacket(new Packet(PacketBuilder.Build(category, protocol, body)));

    public void Dispose()
    {
        Sync.Leave();
        Hud?.Destroy();
        GameLoop.Frame();
        Scene.Clear();
        Boot.Root = null;
        ActorTextures.Reset();
        ActorAssets.Clear();
        ActorIO.IO = null;
        MapLoader.IO = io;
        Clock.Source = clock;
        Db.Clear();
        // Content loads again without the folder's argument before the folder is deleted.
        StartOptions.Arguments = [];
        Content.OnLoad();
        folder.Delete(recursive: true);
    }

    /// <summary>In front of the camera, which looks along +z.</summary>
    private COMPRESSEDPOS Somewhere() => new(Middle + (random.NextSingle() - 0.5f) * 1200, Middle + 300 + random.NextSingle() * 1500);

    private sealed class Figures(byte[] figure) : IMapIO
    {
        private static readonly byte[] kinds = Encoding.UTF8.GetBytes($$$"""{"{{{Wolf}}}": {"kind": {{{Wolf}}}, "package": "figure.vqcm"}}""");

        // A player uses the same figure twice: for the skeleton, and as the body.
        private static readonly byte[] player = Encoding.UTF8.GetBytes("""
            {"defaultParts": {"body": "figure.vqcm", "hair": "bare.vqcm", "face": "bare.vqcm", "hand": "bare.vqcm", "foot": "bare.vqcm"},
             "motions": []}
            """);
        private static readonly byte[] clothes = Encoding.UTF8.GetBytes("""{"modList": []}""");

        public IEnumerator ReadBytes(string rel, Action<byte[]?> done)
        {
            // Only the file name decides, whatever the folder, and an unknown name yields null. As
            // this is an iterator, done is called when the caller first steps it, not when it
            // calls ReadBytes.
            done(Path.GetFileName(rel) switch
            {
                "index.json" => kinds,
                "figure.vqcm" or "man.vqcm" => figure,
                "bare.vqcm" => Bare(),
                "man.json" => player,
                "man_modlist.json" => clothes,
                _ => null,
            });
            yield break;
        }

        public IEnumerator LoadTexture(string rel, bool readable, Action<Texture2D?> done)
        {
            done(null);
            yield break;
        }

        /// <summary>
        /// A part with a root node and nothing else, so hair, face, hand and foot have a file to
        /// load but the body alone brings a figure.
        /// </summary>
        private static byte[] Bare()
        {
            var part = new VqcmFile { Flags = Vqcm.FlagPart };
            part.Node("root");
            return part.Write();
        }
    }
}
