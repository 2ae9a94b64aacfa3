#ifdef VERTEX
void main()
{
    vec3 world, normal;
    place(world, normal);
    gl_Position = toPicture(world);
}
#else
void main()
{
    Result = vec4(1.0);
}
#endif
