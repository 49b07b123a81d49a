namespace VQ.UiKit;

public static partial class GameOptions
{
    /// <summary>
    /// All options, as the options window shows them. A new record holds what its reset button gives, which is not in
    /// all cases what a player has who never touched them.
    /// </summary>
    public sealed class Values
    {
        // Requests that are refused, and messages that are shown
        public bool NoDeal, NoParty, NoFriend, NoVimu;
        public bool NameOthers = true;
        public bool NoMemberDamage = true, GameTip = true, MunpaIntro = true;
        public bool NoWhisper, NoChatting, NoBalloon, AutoHide, NoShout, NoGuild, NoAlliance;
        public bool NoSystemMsg, NoExpMsg, NoItemMsg;

        // Picture. "Gamma" is the player's own field of view, its value in degrees.
        public bool Gamma;
        public int GammaValue = 50;
        public int Sight = 75; // percent
        public bool ShadowHero = true, ShadowMonster = true, ShadowOthers = true;
        public bool NoAvatarView, Snow, AutoCtrl;
        public bool AmbientMax = true;
        public int LodMode, EffectMode;
        public bool HidePet, HideNpc, HideMonster;
        public bool VSync;
        public bool Fps60 = true;
        public bool HidePlayers, Economy;

        // Sound, volumes in percent
        public bool Bgm = true, Env = true;
        public int BgmVolume = 100, EnvVolume = 100;

        public Values Copy() => (Values)MemberwiseClone();

        /// <summary>Where each option is stored, and what it is while it isn't.</summary>
        internal void Exchange(OptionStore s)
        {
            s.Flag(ref NoDeal, "vq.opt.nodeal", false);
            s.Flag(ref NoParty, "vq.opt.noparty", false);
            s.Flag(ref NoFriend, "vq.opt.nofriend", false);
            s.Flag(ref NoVimu, "vq.opt.novimu", false);
            s.Names(ref NameOthers);
            s.Flag(ref NoMemberDamage, "vq.opt.nomemberdamage", true);
            s.Flag(ref GameTip, "vq.options.tips", true);
            s.Flag(ref MunpaIntro, "vq.opt.munpaintro", true);
            s.Hidden(ref NoWhisper, "vq.options.whisper");
            s.Flag(ref NoChatting, "vq.opt.nochatting", false);
            s.Hidden(ref NoBalloon, "vq.options.balloon");
            s.Flag(ref AutoHide, "vq.opt.autohide", false);
            s.Hidden(ref NoShout, "vq.options.shout");
            s.Hidden(ref NoGuild, "vq.options.guild");
            s.Hidden(ref NoAlliance, "vq.options.alliance");
            s.Flag(ref NoSystemMsg, "vq.opt.nosysmsg", false);
            s.Flag(ref NoExpMsg, "vq.opt.noexpmsg", false);
            s.Flag(ref NoItemMsg, "vq.opt.noitemmsg", false);
            s.Flag(ref Gamma, "vq.opt.gamma", false);
            s.Number(ref GammaValue, "vq.opt.gammavalue", 50);
            s.Number(ref Sight, "vq.graphics.sight", 100);
            s.Flag(ref ShadowHero, "vq.opt.shadowhero", true);
            s.Flag(ref ShadowMonster, "vq.opt.shadowmonster", true);
            s.Flag(ref ShadowOthers, "vq.opt.shadowothers", true);
            s.Flag(ref NoAvatarView, "vq.opt.noavatarview", false);
            s.Flag(ref Snow, "vq.opt.snow", false);
            s.Flag(ref AutoCtrl, "vq.opt.autoctrl", false);
            s.Flag(ref AmbientMax, "vq.opt.ambientmax", true);
            s.Number(ref LodMode, "vq.opt.lod", 0);
            s.Number(ref EffectMode, "vq.opt.effectmode", 0);
            s.Flag(ref HidePet, "vq.opt.hidepet", false);
            s.Flag(ref HideNpc, "vq.opt.hidenpc", false);
            s.Flag(ref HideMonster, "vq.opt.hidemonster", false);
            s.Flag(ref VSync, VSyncKey, false);
            s.Fps(ref Fps60);
            s.Flag(ref HidePlayers, HidePlayersKey, false);
            s.Flag(ref Economy, EconomyKey, Ui.HandheldLayout);
            s.Flag(ref Bgm, Volumes.Music + ".on", true);
            s.Flag(ref Env, Volumes.Effects + ".on", true);
            s.Number(ref BgmVolume, Volumes.Music, 75);
            s.Number(ref EnvVolume, Volumes.Effects, 75);
        }
    }

    /// <summary>Reads the options from the settings, or collects what the settings have to hold for them.</summary>
    /// <param name="entries">Values by key. When reading, they take precedence over the settings.</param>
    internal readonly struct OptionStore(Dictionary<string, int> entries, bool collects)
    {
        public void Flag(ref bool value, string key, bool missing)
        {
            var number = value ? 1 : 0;
            Number(ref number, key, missing ? 1 : 0);
            value = number != 0;
        }

        /// <summary>The settings hold what is shown; the option says what is not.</summary>
        public void Hidden(ref bool value, string key)
        {
            var shown = !value;
            Flag(ref shown, key, true);
            value = !shown;
        }

        public void Number(ref int value, string key, int missing)
        {
            if (collects) entries[key] = value;
            else value = entries.TryGetValue(key, out var own) ? own : I(key, missing);
        }

        public void Fps(ref bool sixty)
        {
            var rate = sixty ? 60 : 30;
            Number(ref rate, FpsKey, 60);
            sixty = rate > 59;
        }

        /// <summary>One option for the three kinds of name labels.</summary>
        public void Names(ref bool shown)
        {
            Flag(ref shown, NameOptions.KeyOthers, true);
            if (collects) entries[NameOptions.KeyGuild] = entries[NameOptions.KeyParty] = entries[NameOptions.KeyOthers];
        }
    }

    public static Values Defaults() => new();

    public static Values Load() => Load([]);

    /// <param name="changes">What the player has changed but not saved yet, as <see cref="Changes"/> tells it.</param>
    public static Values Load(Dictionary<string, int> changes)
    {
        var v = new Values();
        v.Exchange(new(changes, collects: false));
        v.Sight = Math.Clamp(v.Sight, 50, 100);
        return v;
    }

    /// <summary>What the settings have to hold so that the first options become the second, by key.</summary>
    public static Dictionary<string, int> Changes(Values from, Values to)
    {
        var before = Entries(from);
        return Entries(to).Where(entry => before[entry.Key] != entry.Value).ToDictionary();
    }

    /// <returns>False when the disk doesn't hold them. They are in force all the same, until the program ends.</returns>
    public static bool Save(Values v) => Save(Entries(v));

    /// <summary>Saves only some options, so that the others stay as another window has set them meanwhile.</summary>
    /// <inheritdoc cref="Save(Values)"/>
    public static bool Save(Dictionary<string, int> changes)
    {
        foreach (var (key, value) in changes) S(key, value);
        return Settings.SaveNow();
    }

    private static Dictionary<string, int> Entries(Values v)
    {
        var entries = new Dictionary<string, int>();
        v.Exchange(new(entries, collects: true));
        return entries;
    }
}
