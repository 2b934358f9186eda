/*
 * Models the buildings, soldiers and plants as chains of SolidBuilder calls, with y as height and
 * the ground at 0. A placement stays in force along a chain, so the order of the calls matters,
 * and At(0, 0, 0) leads back to the middle of the model. Shapes overlap a little instead of being
 * joined exactly, which hides their seams. The strength of a keep or bastion widens and raises it,
 * and most other measures are derived from these two.
 */
using System.Numerics;
using static Bench.Toys.SolidBuilder;

namespace Bench.Toys;

/// <summary>What stands and walks on a battlefield, as the design's pictures show it.</summary>
static class ToyModels
{
    /// <summary>
    /// A second argument of 1 gives the owner's colour its full part; the other colours are the
    /// same for all owners.
    /// </summary>
    static readonly uint cream = Paint(0xF6EFE0), stone = Paint(0xCFC7BC), wood = Paint(0x9A6A45), dark = Paint(0x5A4238), iron = Paint(0xDDE3EE),
        skin = Paint(0xFFD2AE), gold = Paint(0xFFC94D), eye = Paint(0x2A2330), owned = Paint(0xFFFFFF, 1), ownedDark = Paint(0xC9C9D6, 1);

    public static Mesh Keep(int strength)
    {
        var solid = new SolidBuilder();
        // FlagHeight repeats the formula for h, so the two must change together. At strength 2, h
        // is 1.3, the pole ends at 3.04 and the flag hangs at 2.92.
        float r = 0.46f + 0.05f * strength, h = 0.62f + 0.34f * strength;
        // The last profile climbs the outside of the parapet, crosses its top and goes down inside
        // to the roof at h + 0.1. This order makes the inner wall face the hollow.
        solid.Turned(12, stone, (r + 0.2f, 0), (r + 0.18f, 0.1f), (r + 0.06f, 0.14f), (0, 0.14f))
            .Turned(12, cream, (r, 0.14f), (r * 0.84f, h))
            .Turned(12, owned, (r * 0.97f, 0.3f), (r * 0.985f, 0.32f), (r * 0.955f, 0.44f), (r * 0.93f, 0.44f))
            .Turned(12, cream, (r * 0.84f, h), (r * 0.84f + 0.11f, h + 0.07f), (r * 0.84f + 0.11f, h + 0.2f), (r * 0.84f - 0.02f, h + 0.2f), (r * 0.84f - 0.02f, h + 0.1f), (0, h + 0.1f));
        for (var i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6);
            // 0.045 is the middle of the parapet, which reaches from -0.02 to 0.11 around r *
            // 0.84. With the sine for x and the cosine for z, the turn keeps the wide side of the
            // block along the wall. Its lower edge at h + 0.19 sinks 0.01 into the parapet.
            solid.At(sin * (r * 0.84f + 0.045f), h + 0.25f, cos * (r * 0.84f + 0.045f), i * MathF.Tau / 6).Box(0, 0, 0, 0.2f, 0.12f, 0.12f, cream);
        }
        // Without this return to the middle, the upper tower would stand on the last battlement.
        solid.At(0, 0, 0)
            .Turned(10, cream, (r * 0.56f, h + 0.1f), (r * 0.54f, h + 0.32f))
            .Turned(10, owned, (r * 0.6f, h + 0.3f), (r * 0.8f, h + 0.32f), (r * 0.5f, h + 0.6f + 0.08f * strength), (0, h + 0.98f + 0.16f * strength))
            .Turned(6, wood, (0.022f, h + 0.9f + 0.14f * strength), (0.018f, h + 1.42f + 0.16f * strength), (0, h + 1.42f + 0.16f * strength))
            .Box(0, 0.3f, -r * 0.98f, 0.26f, 0.34f, 0.1f, stone).Box(0, 0.28f, -r * 0.98f - 0.03f, 0.18f, 0.28f, 0.08f, dark);
        // Dark windows left and right of the gate, from strength 1 on. The turn of 0.6 lays them
        // nearly flat against the round wall.
        for (var side = -1; side <= 1 && strength > 0; side += 2)
            solid.At(side * r * 0.52f, h * 0.72f, -r * 0.72f, -side * 0.6f).Box(0, 0, 0, 0.09f, 0.18f, 0.06f, dark);
        // Two side turrets from strength 2 on. The cosine of 1.9 is negative, so both stand
        // slightly behind the middle, on the side away from the gate: at strength 2, x is about
        // 0.59 to either side and z is 0.08.
        for (var side = -1; side <= 1 && strength > 1; side += 2)
            solid.At(MathF.Sin(side * 1.9f) * (r + 0.06f), 0, -MathF.Cos(1.9f) * (r + 0.06f) * 0.4f)
                .Turned(8, cream, (0.17f, 0.1f), (0.15f, 0.62f)).Turned(8, owned, (0.19f, 0.6f), (0.2f, 0.64f), (0, 0.98f));
        return solid.Build("Keep" + strength);
    }

    /// <summary>Where the flag of a keep hangs.</summary>
    public static float FlagHeight(int strength) => 0.62f + 0.34f * strength + 1.3f + 0.16f * strength;

    public static Mesh Flag()
    {
        var solid = new SolidBuilder();
        const int parts = 5;
        for (var i = 0; i < parts; i++)
        {
            float a = i / (float)parts, b = (i + 1) / (float)parts;
            // The edges start 0.24 apart at the pole and meet at -0.02 at the tip, so one triangle
            // of the last quad has no area and Triangle drops it.
            Vector3 upper = new(a * 0.36f + 0.01f, 0.1f - a * 0.12f, 0), lower = new(a * 0.36f + 0.01f, -0.14f + a * 0.12f, 0);
            Vector3 upperNext = new(b * 0.36f + 0.01f, 0.1f - b * 0.12f, 0), lowerNext = new(b * 0.36f + 0.01f, -0.14f + b * 0.12f, 0);
            // The second quad has the reverse order of corners, which gives the cloth a back with
            // its own normal.
            solid.Quad(upper, upperNext, lowerNext, lower, owned).Quad(upper, lower, lowerNext, upperNext, owned);
        }
        return solid.Build("Flag");
    }

    public static Mesh Bastion(int strength)
    {
        var solid = new SolidBuilder();
        float r = 0.5f + 0.05f * strength, h = 0.5f + 0.24f * strength;
        // With four sides, Turned puts the corners on the x and z axes, so the walls run
        // diagonally.
        solid.Turned(4, stone, (r + 0.34f, 0), (r + 0.3f, 0.1f), (0, 0.1f))
            .Turned(4, cream, (r + 0.14f, 0.1f), (r, h), (r + 0.12f, h + 0.06f), (r + 0.12f, h + 0.2f), (r - 0.04f, h + 0.2f), (r - 0.04f, h + 0.08f), (0, h + 0.08f))
            .Turned(4, owned, (r + 0.1f, 0.26f), (r + 0.115f, 0.28f), (r + 0.08f, 0.4f), (r + 0.05f, 0.4f));
        for (var i = 0; i < 4; i++)
        {
            // The cosine belongs to x here, as in Turned, so that the towers stand on the corners
            // of the walls.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 4);
            solid.At(cos * (r + 0.02f), 0, sin * (r + 0.02f))
                .Turned(7, cream, (0.19f, 0.1f), (0.16f, h + 0.24f), (0.2f, h + 0.28f), (0.2f, h + 0.36f), (0, h + 0.36f))
                .Turned(7, owned, (0.18f, h + 0.36f), (0, h + 0.62f));
        }
        return solid.At(0, h + 0.08f, 0).Turned(8, owned, (0.26f, 0), (0.3f, 0.1f), (0.22f, 0.34f), (0, 0.42f)).Ball(0.05f, 6, 4, gold)
            .At(0, 0, 0).Box(0, 0.26f, -r * 0.8f, 0.24f, 0.3f, 0.12f, dark).Build("Bastion" + strength);
    }

    public static Mesh Soldier()
    {
        // Tips a turned shape over, so that its height points along z, which is forward for the
        // soldier.
        var ahead = Matrix4x4.CreateRotationX(MathF.PI / 2);
        // The helmet, plume and eyes share the placement of the head, so their offsets count from
        // its centre at 0.56. The eyes and the spear point to positive z, the direction for which
        // March computes an angle of 0. The shaft is centred at 0.12 + 0.06 and is 0.62 long, so
        // it ends at 0.49, where the iron tip begins; a change to one needs the other.
        return new SolidBuilder().Turned(7, dark, (0, 0), (0.07f, 0), (0.08f, 0.09f), (0, 0.1f))
            .At(-0.08f, 0, 0).Turned(6, dark, (0.055f, 0), (0.06f, 0.1f), (0, 0.12f)).At(0.08f, 0, 0.05f).Turned(6, dark, (0.055f, 0), (0.06f, 0.1f), (0, 0.12f))
            .At(0, 0, 0).Turned(9, owned, (0, 0.08f), (0.15f, 0.09f), (0.2f, 0.2f), (0.17f, 0.36f), (0, 0.42f))
            .Turned(9, gold, (0.19f, 0.2f), (0.205f, 0.22f), (0.195f, 0.26f), (0.18f, 0.26f))
            .At(0, 0.56f, 0).Ball(0.2f, 10, 6, skin, 0.9f).Turned(10, owned, (0.2f, 0), (0.235f, 0.02f), (0.215f, 0.12f), (0.12f, 0.23f), (0, 0.26f))
            .Turned(5, gold, (0.03f, 0.24f), (0.035f, 0.3f), (0, 0.36f))
            .Box(0.07f, -0.03f, 0.185f, 0.04f, 0.07f, 0.03f, eye).Box(-0.07f, -0.03f, 0.185f, 0.04f, 0.07f, 0.03f, eye)
            .At(0.2f, 0.26f, 0.12f).Box(0, 0, 0.06f, 0.035f, 0.035f, 0.62f, wood)
            .At(ahead * Matrix4x4.CreateTranslation(0.2f, 0.26f, 0.49f)).Turned(5, iron, (0.05f, 0), (0, 0.16f))
            .At(ahead * Matrix4x4.CreateTranslation(-0.15f, 0.27f, 0.12f)).Turned(8, ownedDark, (0.13f, 0), (0.12f, 0.05f), (0, 0.07f)).Build("Soldier");
    }

    /// <summary>
    /// The upper cone starts at 0.6, inside the lower one that ends at 0.86. Its turn of 0.4 is
    /// about half a side, so the edges of the two don't line up.
    /// </summary>
    public static Mesh Fir() => new SolidBuilder().Turned(6, wood, (0.08f, 0), (0.06f, 0.4f))
        .Turned(8, Paint(0x3FAE74), (0, 0.26f), (0.42f, 0.32f), (0.3f, 0.5f), (0, 0.86f))
        .At(0, 0, 0, 0.4f).Turned(8, Paint(0x58C486), (0, 0.6f), (0.32f, 0.64f), (0, 1.18f)).Build("Fir");

    /// <summary>
    /// The flattened crown reaches down to 0.62 - 0.38 * 0.86 = 0.29 and so covers the top of the
    /// trunk at 0.4.
    /// </summary>
    public static Mesh Oak() => new SolidBuilder().Turned(6, wood, (0.08f, 0), (0.06f, 0.4f))
        .At(0, 0.62f, 0).Ball(0.38f, 8, 5, Paint(0x63C267), 0.86f).At(0.12f, 0.86f, -0.06f, 0.7f).Ball(0.26f, 7, 5, Paint(0x86D873), 0.86f).Build("Oak");

    /// <summary>
    /// Both profiles begin at their full radius on the ground, so the stones have no underside.
    /// </summary>
    public static Mesh Rock() => new SolidBuilder().Turned(6, Paint(0xBFC4D2), (0.36f, 0), (0.34f, 0.18f), (0.18f, 0.34f), (0, 0.36f))
        .At(0.3f, 0, 0.12f, 0.5f).Turned(5, Paint(0xAEB4C6), (0.2f, 0), (0.16f, 0.14f), (0, 0.2f)).Build("Rock");

    public static Mesh Flowers()
    {
        var solid = new SolidBuilder();
        // The fixed seed puts the flowers in the same places on each call.
        var random = new Random(2);
        uint[] colours = [Paint(0xFFF3A8), Paint(0xFFB3C7), Paint(0xFFFFFF)];
        for (var i = 0; i < 5; i++)
            solid.At(random.NextSingle() * 0.5f - 0.25f, 0.05f, random.NextSingle() * 0.5f - 0.25f, i).Ball(0.045f, 5, 3, colours[i % 3]);
        return solid.Build("Flowers");
    }
}
