namespace VQ.SampleContent;

/// <summary>Which joints a vertex follows, up to four, and how much.</summary>
internal readonly record struct JointWeights(int A, float Wa, int B = 0, float Wb = 0, int C = 0, float Wc = 0, int D = 0, float Wd = 0)
{
    public static JointWeights Of(int joint) => new(joint, 1);

    /// <summary>Keeps the four largest of the weights for all joints. Overwrites the given weights.</summary>
    public static JointWeights Largest(Span<float> shares)
    {
        Span<(int Joint, float Share)> best = stackalloc (int, float)[4];
        float sum = 0;
        for (var k = 0; k < 4; k++)
        {
            var most = 0;
            for (var i = 1; i < shares.Length; i++)
                if (shares[i] > shares[most]) most = i;
            best[k] = (most, shares[most]);
            sum += shares[most];
            shares[most] = 0;
        }
        return new(best[0].Joint, best[0].Share / sum, best[1].Joint, best[1].Share / sum, best[2].Joint,
            best[2].Share / sum, best[3].Joint, best[3].Share / sum);
    }

    /// <summary>Weights for a chain of joints: each joint moves the part before its end.</summary>
    /// <param name="at">Position along the chain.</param>
    /// <param name="soft">Half the length over which the weight passes from one joint to the next.</param>
    public static JointWeights Between(Rig rig, float at, float soft, params ReadOnlySpan<(string Joint, float Ends)> chain)
    {
        Span<float> shares = stackalloc float[rig.Joints.Count];
        var left = 1f;
        foreach (var (joint, ends) in chain)
        {
            var share = left * Wash.SmoothStep(ends + soft, ends - soft, at);
            shares[rig.Find(joint)] = share;
            left -= share;
        }
        return Largest(shares);
    }

    public JointWeights Mirrored(Rig rig) => new(rig.Mirror(A), Wa, rig.Mirror(B), Wb, rig.Mirror(C), Wc, rig.Mirror(D), Wd);

    public (int Joint, float Share)[] Shares => Array.FindAll([(A, Wa), (B, Wb), (C, Wc), (D, Wd)], share => share.Item2 > 0.01f);
}
