namespace VQ.Net;

public sealed partial class PkSession
{
    /// <summary>The hidden cells of one dead player, and what the hero may still do with them.</summary>
    /// <param name="target">The dead player's name; empty for a player out of sight.</param>
    /// <param name="badFame">The hero's bad fame.</param>
    public sealed class Loot(uint diePlayer, string target, uint badFame)
    {
        public uint DiePlayer => diePlayer;
        public string Target => target;
        public uint BadFame => badFame;

        public int[] CellKind { get; } = [.. Enumerable.Repeat(Unopened, LootItemNum)];
        public int[] CellItem { get; } = new int[LootItemNum];
        public bool[] Selected { get; } = new bool[LootItemNum];

        /// <summary>Picks left.</summary>
        public int Chance { get; private set; } = LootingChance(badFame);

        /// <summary>Finds that may still be taken.</summary>
        public int ItemNum { get; private set; } = LootingItemNum(badFame);

        /// <summary>Seconds left.</summary>
        public int Time { get; private set; } = LootLimit / 1000;

        /// <summary>No more picks.</summary>
        public bool End { get; private set; }

        /// <summary>A pick waits for its answer.</summary>
        public bool MsgSync { get; private set; }

        public bool Shown { get; private set; }
        public long Created { get; } = NetClock.Now();
        public long Started { get; private set; }

        public void Show(long now)
        {
            Shown = true;
            Started = now;
        }

        /// <returns>Whether anything has changed.</returns>
        internal bool Advance(long now)
        {
            if (!Shown)
            {
                if (now - Created >= LootDelay) Show(now);
                return Shown;
            }
            if (Time == (Started - now + LootLimit) / 1000) return false;
            Time--;
            return true;
        }

        internal bool MayPick(int cell) => !End && !MsgSync && IsCell(cell) && !Selected[cell];

        internal void Pick(int cell)
        {
            Selected[cell] = true;
            MsgSync = true;
            if (--Chance == 0) Finish();
        }

        internal void Reveal(long cell, int kind, int item = 0)
        {
            if (!IsCell(cell)) return;
            CellKind[cell] = kind;
            CellItem[cell] = item;
            ClearPending();
            if (kind != LikNone && ItemNum > 0 && --ItemNum == 0) Finish();
        }

        internal void ClearPending() => MsgSync = false;

        internal void Finish()
        {
            Chance = ItemNum = 0;
            End = true;
        }

        private static bool IsCell(long cell) => cell is >= 0 and < LootItemNum;
    }
}
