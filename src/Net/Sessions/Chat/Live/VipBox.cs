namespace VQ.Net;

/// <summary>How it stands with the box of a VIP level.</summary>
public enum VipBox { Unreached, Claimable, Claimed }
