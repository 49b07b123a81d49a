/*
 * Gathers the outcome of one self test run as counters, maxima and a log, where a single failure
 * turns the verdict to false for the rest of the run.
 */
namespace VQ.World;

public sealed partial class WalkSelfTest
{
    public sealed class Result
    {
        /// <summary>True until a check fails.</summary>
        public bool Ok { get; private set; } = true;

        public int Pairs { get; internal set; }
        public int Found { get; internal set; }
        public int Direct { get; internal set; }
        public int Searched { get; internal set; }
        public int MaxSliceExpanded { get; internal set; }
        public int MaxExpanded { get; internal set; }
        public int MaxWaypoints { get; internal set; }
        public int MaxSlices { get; internal set; }
        public double MaxSliceMs { get; internal set; }
        public double TotalMs { get; internal set; }
        public string Log { get; private set; } = "";

        /// <summary>
        /// Logs the message too, so the verdict and its reason stay together. Nothing sets Ok back
        /// to true.
        /// </summary>
        public void Fail(string message)
        {
            Ok = false;
            Say($"FAIL {message}");
        }

        internal void Say(string line) => Log += $"  {line}\n";
    }
}
