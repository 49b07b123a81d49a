/*
 * Draws seven glowing spikes from one spot and a lamp in their colour, and blocks walking there.
 * Look turns the cluster and varies the lengths.
 */
using System.Numerics;

namespace VQ.SampleContent;

/// <summary>Jade, or ruby, that has grown out of the rock and shines by itself.</summary>
internal sealed record Crystals(int Look, bool Red = false) : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        var deep = Tint.Shining(new(Red ? 0xFF8A2018 : 0xFF1F6E58));
        var pale = Tint.Shining(new(Red ? 0xFFFFB08A : 0xFFA8F0CE));
        s.BlockWalking(-0.7f, -0.7f, 0.7f, 0.7f);
        for (var i = 0; i < 7; i++)
        {
            // A step of 2.4 radians, about 137 degrees, keeps neighbours in the sequence well
            // apart around the middle.
            var angle = i * 2.4f + Look;
            var tall = (i == 0 ? 2.4f : 0.8f + 1.1f * Noise.Hash(i, Look, 341));
            var lean = i == 0 ? 0.05f : 0.5f;
            var thick = 0.1f + 0.09f * tall;
            var way = Vector3.Normalize(new(MathF.Sin(angle) * lean, 1, MathF.Cos(angle) * lean));
            Vector3 foot = new(MathF.Sin(angle) * 0.35f, -0.2f, MathF.Cos(angle) * 0.35f);
            // The first spike is the tall one and stands in the centre, almost upright; the others
            // lean out by about 27 degrees.
            if (i == 0) foot = new(0, -0.2f, 0);
            s.Limb(Surface.Crystal, [(foot, thick * 0.8f), (foot + way * tall * 0.75f, thick), (foot + way * tall, 0.01f)], 5, deep, pale);
        }
        s.Lamp(0, 1.3f, 0, Red ? new(1.05f, 0.3f, 0.15f) : new(0.30f, 1.05f, 0.75f), 12, 0);
    }
}
