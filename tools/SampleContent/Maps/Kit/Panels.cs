/*
 * Turns a Panel's number into its sheet cell, so the enum's order matters.
 */
namespace VQ.SampleContent;

internal static class Panels
{
    public const int Columns = 4, Rows = 5;

    public static Sheet Part(this Panel panel) => Sheet.Cell((int)panel, Columns, Rows);
}
