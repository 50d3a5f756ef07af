/*
 * Paints the motifs that `Paint` has no case for, in colours that stand for shares of tint,
 * brighter tint and white, not for what is seen in the end. Each case starts with `Cut`, which
 * lays down the inked silhouette; `Fill` and `Stroke` then put any further pieces on it. Later
 * pieces cover earlier ones, so the order of calls is part of the picture. All of them draw
 * through `Trace`.
 */
using SkiaSharp;

namespace Gorvash.Engine.World;

// The motifs that are cut from paper: a line of ink round a flat tint, and lighter pieces stuck on it.
static partial class MotifSheet
{
    /// <summary>As dark as a toy's outline.</summary>
    static readonly SKColor Line = new(22, 0, 0);

    /// <summary>
    /// Expects the origin in the middle of the motif's cell, with y pointing down, as `Paint` sets
    /// it. Nothing clips the drawing: a path and half its ink should stay within 100 units, and at
    /// about 111 (128 pixels / 1.152) the neighbouring cell begins.
    /// </summary>
    static void PaintPaper(SKCanvas canvas, Motif motif)
    {
        // A motif without a case here leaves its cell empty, and no error tells of it.
        switch (motif)
        {
            case Motif.Bang:
                // Even points are the nine tips, odd ones the notches between them. All three
                // layers pass the same arguments to `Noise`, so that their rays match in length
                // and the lighter stars stay inside the darker.
                Cut(Round(18, i => i % 2 == 0 ? 68 + 26 * Sums.Noise(i * 2.3f, 4) : 42), ink: 11);
                Fill(Round(18, i => i % 2 == 0 ? 48 + 20 * Sums.Noise(i * 2.3f, 4) : 30), Hot);
                Fill(Round(18, i => i % 2 == 0 ? 26 + 12 * Sums.Noise(i * 2.3f, 4) : 17), White);
                break;

            case Motif.Twinkle:
                // `Round` starts at the bottom, so point 5 of 10 is at the top. The odd points are
                // the long ones here, which makes the star stand on two tips with one pointing up.
                Cut(Round(10, i => i % 2 == 0 ? 46 : 86), ink: 24);
                Fill(Round(10, i => i % 2 == 0 ? 24 : 46), Pale);
                break;

            case Motif.Feather:
                Cut("M0-91C30-86 46-60 43-34L30-22L40-16C36 2 28 18 20 28L10 30L14 40L4 56L0 91L-4 56C-22 32-34 8-38-6L-26-16L-42-24"
                    + "C-48-58-30-86 0-91Z");
                Stroke("M0-20V62", Pale, 7);
                break;

            case Motif.FeatherEye:
                // Keeps to the upper half of the cell, where it fits inside the broad part of
                // `Feather` in the same coordinates.
                Cut("M0-72C16-70 24-58 24-46C24-30 10-18 0-12C-10-18-24-30-24-46C-24-58-16-70 0-72Z", ink: 8);
                Fill("M0-58A11 13 0 0 1 0-32A11 13 0 0 1 0-58Z", White);
                break;

            case Motif.Fireball:
                Cut("M0-91C34-91 54-66 54-38C54-12 44 4 50 40C38 32 32 24 28 16C26 44 14 66-2 91C-6 70-18 52-24 28C-30 38-38 46-48 52"
                    + "C-42 14-54-8-54-38C-54-66-34-91 0-91Z", ink: 12);
                Fill("M0-81C26-81 41-62 41-40C41-22 32-10 30 2L18-8C16 14 8 32 0 48C-6 30-14 14-16-2L-30 10C-32-8-41-22-41-40"
                    + "C-41-62-26-81 0-81Z", Hot);
                Fill("M0-70C14-70 24-58 24-46C24-30 8-18 0 0C-8-18-24-30-24-46C-24-58-14-70 0-70Z", White);
                break;

            case Motif.Bead:
                Cut("M0-90C30-90 48-70 48-44C48-6 14 30 0 90C-14 30-48-6-48-44C-48-70-30-90 0-90Z", ink: 16);
                Fill("M46-40C42-6 14 30 0 90C2 30 30-6 46-40Z", Dark);
                Stroke("M-28-42A28 28 0 0 1-8-70", White, 13);
                break;

            case Motif.Gust:
                Cut("M-76 16A28 28 0 0 1-68-38A32 32 0 0 1-30-66A36 36 0 0 1 30-66A32 32 0 0 1 68-38A28 28 0 0 1 76 16L62 66L48 12L28 58"
                    + "L15 10L0 92L-15 10L-28 58L-48 12L-62 66Z", ink: 10);
                Fill("M-70 6A22 22 0 0 1-62-32A27 27 0 0 1-26-59A30 30 0 0 1 26-59A27 27 0 0 1 62-32A22 22 0 0 1 70 6Q0-22-70 6Z", Pale);
                Stroke("M-42 0C-58-12-54-38-38-36Q-28-33-35-24M42 0C58-12 54-38 38-36Q28-33 35-24M0 30V-20C-20-34-10-60 6-54Q16-47 6-39",
                    Dark, 5);
                break;

            case Motif.Crescent:
                // The three layers nearly touch at the top, at -88, -82 and -79, but end at
                // different heights below, so the shape is brightest along its leading edge.
                Cut("M-93 24C-90-40-50-88 0-88C50-88 90-40 93 24C76-10 44-30 0-30C-44-30-76-10-93 24Z", ink: 7);
                Fill("M-86-6C-76-50-42-82 0-82C42-82 76-50 86-6C66-36 38-52 0-52C-38-52-66-36-86-6Z", Hot);
                Fill("M-66-42C-50-66-28-79 0-79C28-79 50-66 66-42C46-58 26-66 0-66C-26-66-46-58-66-42Z", White);
                break;

            case Motif.Blaze:
                Cut("M-93 30C-92-40-50-88 0-88C50-88 92-40 93 30C86 12 78 2 68-4C68 8 64 18 56 28C52 4 44-12 32-22C30-6 22 6 10 16"
                    + "C10-2 6-18-4-30C-10-16-20-4-34 6C-32-6-34-16-40-22C-48-8-56 6-60 26C-66 14-68 6-68-4C-78 4-88 14-93 30Z", ink: 7);
                Fill("M-84-10C-74-52-42-81 0-81C42-81 74-52 84-10L62-28L54-8L34-42L18-22L-2-50L-22-28L-38-44L-56-14L-64-28Z", Hot);
                Fill("M-58-48C-44-68-24-77 0-77C24-77 44-68 58-48C40-60 22-64 0-64C-22-64-40-60-58-48Z", White);
                break;

            case Motif.Shot:
                // The circle consists of two half arcs, because an SVG arc that ends where it
                // starts draws nothing.
                Cut("M0-88A88 88 0 0 1 0 88A88 88 0 0 1 0-88Z", ink: 20);
                Fill("M62-62A88 88 0 0 1-62 62A130 130 0 0 0 62-62Z", Dark);
                Stroke("M-56-12A58 58 0 0 1-16-56", White, 18);
                break;

            case Motif.Icicle:
                Cut("M2-91L30-30L34 34L58 6L60 56L40 88H-40L-62 50L-64-8L-36 24L-28-36Z", ink: 12);
                // The facets reuse corners of the outline, so they meet the ink without a gap. The
                // strip between them keeps the plain tint from `Cut`.
                Fill("M2-91L-28-36L-36 24L-24 88H2ZM-64-8L-62 50L-46 78L-44 20Z", Pale);
                Fill("M30-30L34 34L58 6L60 56L40 88H22Z", Dark);
                break;

            case Motif.Bat:
                Cut("M-16-40L-8-22H8L16-40L22-14C40-18 54-32 62-52C80-36 90-10 92 16C80 4 68 6 60 22C50 10 36 14 30 30C22 24 10 32 0 50"
                    + "C-10 32-22 24-30 30C-36 14-50 10-60 22C-68 6-80 4-92 16C-90-10-80-36-62-52C-54-32-40-18-22-14Z");
                Stroke("M-10-4V2M10-4V2", White, 11);
                break;

            case Motif.Needle:
                Cut("M0-93L38-48L12-38L16 93H-16L-12-38L-38-48Z", ink: 10);
                Fill("M0-78L17-54L0-46L-17-54Z", White);
                break;

            case Motif.Chevron:
                Cut("M0-62L80 42L0 12L-80 42Z", ink: 30);
                break;

            case Motif.Scrap:
                Cut("M-66-44L70-52L62 46L-72 50Z", ink: 34);
                break;
        }

        void Cut(string path, float ink = 14)
        {
            // The line is centred on the path and the tint then covers its inner half, so only
            // half of `ink` shows. For `Shot`, 20 gives a rim of 10 round a radius of 88, which
            // reaches 98.
            Stroke(path, Line, ink);
            Fill(path, Tint);
        }

        void Fill(string path, SKColor colour) => Trace(canvas, path, colour, 0);

        // The width must be above 0, since `Trace` would fill the path otherwise.
        void Stroke(string path, SKColor colour, float width) => Trace(canvas, path, colour, width);
    }
}
